/** What the user can do about a failure whose reason comes in the service's own words, mostly English. */
const ADVICE: readonly [reason: RegExp, text: string][] = [
  [/api key|authenti|\(401\)/i, 'API Key 不对或已失效:请在页面顶部重新填写并保存。'],
  [/\b402\b|insufficient balance/i, 'DeepSeek 账户余额不足:充值后才能继续出题。'],
  [/HTTP 429/, '请求太频繁:等一分钟再试。'],
  [/HTTP 5\d\d/, 'AI 服务正忙:过几分钟再试。'],
  [/^网络请求失败/, '没有连上服务器:请检查网络;页面由电脑提供时,请确认电脑上的本地服务器还开着。'],
  [/^题目未通过检查/, 'AI 几次回答都不合格,与你的操作无关:可以再试一次,或换一种题型。'],
];

/** Empty where the reason says enough. */
export const adviceOn = (reason: string): string => ADVICE.find(([about]) => about.test(reason))?.[1] ?? '';
