/** The fixed rules that the AI service gets with every batch. */
import { hasOptions, type TypeConfig } from '../question-types';
import { type PromptScope, quoted } from './scope';

const DIFFICULTY_STYLE = ['最基础送分题', '基础巩固', '中档题', '偏难综合', '压轴难度'];

const TYPE_RULES: Readonly<Record<TypeConfig['jsonType'], string>> = {
  单选: '恰好 4 个选项,有且只有一个正确。',
  多选: '4 至 5 个选项,至少两个正确,选项文字里不得标出哪个正确。',
  填空: '题干完整,空处用下划线 ____ 表示,答案单独给出。',
  解答: '可设(1)(2)等小问,写出思路与关键步骤。',
};

const TEX_RULE = String.raw`1) 题干、选项、答案用中文(英语科的短文、句子、选项和范文用英文);数学、物理、化学公式用 TeX,写在 $...$ 或 $$...$$ 之间。只用基础 TeX:\frac、\sqrt、上下标、\vec、\mathbf、\overrightarrow、\begin{cases}、\left( 与 \right)、\pm、\times、\div、\cdot、\leq、\geq、\neq 等;禁用 \boldsymbol、\bm、\cancel、\unicode、\bbox、\textcolor、\enclose、\require:内置排版器没有加载它们所需的宏包,用了会让整题公式显示成源码。页面不能显示图片:不写「如图」「下图」和图片链接,电路的接法、系谱的成员与表型、图像的数据等,全部用文字或表格写进题干;取用素材时,不取缺了图就做不了的题。不用 HTML 标签。`;

const ANALYSIS_RULE = `4) 答案必须正确,解析讲清思路与易错点。解答题写明分步理由、条件与得分点,英语写作给出范文并点评;其余题型解析从简,但不省略必要的推导步骤。`;

const LENGTH_RULE = `4b) 篇幅预算(硬性规则):整个 JSON 控制在约 5000 个汉字以内;每题 analysis 不超过 200 字;解答过程压缩成 3 至 5 个要点,用①②③编号,不写过渡句,不复述题干,不重复选项文字。答案过长会被服务截断,整批 4 道随之作废。`;

const SELF_CHECK = `7) 防编造自检(最重要的规则),输出前逐条完成:
a. 不编造年份、卷号或省份分组;来源只能取自本次给出的素材,不得拿记忆中的试卷兜底。
b. 取自素材的题,数字、单位、条件、选项顺序保持原样;抄完再与素材核对一遍,有出入就改正,否则声明为 AI 自编题。
c. 自编题(含改编题)答案须自洽;计算题在 analysis 末尾用一句话验算(代回成立、量纲相符);不使用无法核实的虚构数据,不使用未注明地区的统计数据。
d. 对某题没有把握时,换成更简单但确定无误的题。`;

const SUBJECT_CHECK = `8) 学科正确性(硬性规则,与第 7 条一并执行):
① 计算与代入无误,答案能由题干条件推出;
② 单位、符号、正负号、化学式及配平、物理量纲符合学科规范;
③ 数学注意定义域、值域与结论成立的条件,物理注意定律的适用条件与方向,化学注意化合价、反应条件与守恒;
④ 选项不重复,不出现都像对或都像错的歧义;
⑤ 每题逻辑完整:条件充分,问与答对应,不循环论证。
不合格的题改正,或换成同难度更稳妥的题;最终输出不得带错。`;

const exampleReply = ({ jsonType }: TypeConfig, difficulty: number): string =>
  JSON.stringify({
    questions: [
      {
        type: jsonType,
        difficulty,
        stem: '题目…',
        options: hasOptions(jsonType) ? ['A. …', 'B. …', 'C. …', 'D. …'] : null,
        answer: '答案',
        analysis: '解析',
        source: '来源',
        sourceId: '',
      },
    ],
  });

const materialsRule = (total: number, available: number) =>
  `5) 本组共 ${total} 题,优先从素材中取用最多 ${available} 道完整的题。取自本地素材的题 sourceId 写 "local-序号",取自联网素材的写 "web-序号"(序号即该素材的编号)。题干、数据、条件、选项及选项顺序必须与素材原文一致;出现年份不能证明来源。素材不足,或与题型、难度不符时,用 AI 自编题补足,source 写 "AI 生成",sourceId 留空;禁止凭记忆伪造真题。`;

function scopeRule({ input, biasPoint }: PromptScope): string {
  const rule = `5b) 命题范围(硬性规则,优先于下文对任何知识点的提及):本批的范围与主题由用户在搜索框里写的内容决定:${quoted(input)}。`;
  const words = '输入里没有的内容不得替换或收窄这个范围,有冲突时以输入为准;题数、题型与难度除外。';
  const bias =
    '【可选偏向,不是命题范围】下的知识点不是命题范围:它只影响出题角度、相关知识与常见考法,不得替换或收窄输入的主题,有冲突时以输入为准。';
  return rule + (input && words) + (biasPoint ? bias : '');
}

export interface BatchRules {
  difficulty: number;
  /** questions to take from the materials at most */
  available: number;
  total: number;
  type: TypeConfig;
}

export function systemPrompt(scope: PromptScope, { difficulty, available, total, type }: BatchRules): string {
  const options = hasOptions(type.jsonType) ? 'options 为选项数组;' : 'options 一律为 null;';
  const task = scope.keepPoint ? '围绕给定的知识点' : '按用户输入的范围与主题';
  return [
    '你是资深的中国高考命题教师,熟悉人教版等主流教材与历年真题(含新课标、新高考)。',
    `任务:${task}命制一组高质量练习题,严格贴合高考风格。`,
    '要求:',
    TEX_RULE,
    `2) 本组每题都是【${type.label}】,不得混入其他题型。${TYPE_RULES[type.jsonType]}`,
    `3) 每题的 difficulty 都等于 ${difficulty}(1 至 5 的整数),不得混入其他难度;难度 ${difficulty} 即「${DIFFICULTY_STYLE[difficulty - 1]}」。`,
    ANALYSIS_RULE,
    LENGTH_RULE,
    materialsRule(total, available),
    '6) 只输出 JSON,不要任何说明文字或 markdown 代码块。',
    `JSON 格式:${exampleReply(type, difficulty)}`,
    '选择题的 answer 只写选项的大写字母,例如单选写 A,多选写 AC,不要写成句子。',
    `其中 type 必须恒为"${type.jsonType}";${options}难度必须恒为 ${difficulty}。`,
    SELF_CHECK,
    SUBJECT_CHECK,
    ...(scope.keepPoint ? [] : [scopeRule(scope)]),
  ].join('\n');
}
