/** What a student can do about faults that are told as the AI service, the browser or a check names them. */
const ADVICE: readonly [fault: RegExp, text: string][] = [
  [/Authentication Fails/, 'API Key 不对或已失效,请重新填写并保存。'],
  [/HTTP 402/, 'AI 账户余额不足,充值后再试。'],
  [/HTTP 429/, '请求太频繁,过一会儿再试。'],
  [/HTTP 5\d\d|\(502\)/, 'AI 服务暂时连不上,过一会儿再试。'],
  [
    /Failed to fetch|Load failed|NetworkError/,
    '没有连上服务器:请检查网络;页面来自电脑上的本地服务器时,请确认它还开着。',
  ],
  [/^题目未通过检查/, '这是 AI 的回答不合格:可以再试一次,或换一种题型。'],
];

/** Empty where the reason says enough. */
export const adviceOn = (reason: string): string => ADVICE.find(([fault]) => fault.test(reason))?.[1] ?? '';
