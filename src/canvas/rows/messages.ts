/** What a student reads when a line can't be drawn. */
export const LONGEST_ROW = 400;

export const tooLong = (length: number): string =>
  `表达式过长(最多 ${LONGEST_ROW} 字符,当前 ${length} 字符),请化简或拆成多条`;

export const NO_RIGHT_SIDE = '等号右边是空的';
export const NO_LEFT_SIDE = '等号左边是空的';

export const reservedName = (name: string): string => `“${name}”是保留变量,不能当参数名`;
/** θ and π on the left side; whoever writes θ there wants a polar curve. */
export const CONSTANT_SIDES: ReadonlyMap<string, string> = new Map([
  ['theta', '“θ”是数学常量/保留变量,不能这样赋值(极角请写进 r=f(θ) 的表达式里)'],
  ['PI', '“π”是数学常量/保留变量,不能这样赋值'],
]);

export const unknownFunction = (name: string): string => `不支持的函数:${name}`;
export const unknownName = (name: string): string => `未知变量或函数:${name}(参数只能用单个字母)`;
const needsBrackets = (name: string): string => `函数 ${name} 后面要加括号,例如 ${name}(x)`;
export const writeInstead = (written: string, here: string): string => `${written} 在这里请写成 ${here}`;
export const writeItOut = (name: string): string =>
  `右边的 ${name}(x) 请直接写出式子,例如 x^2(${name} 是参数时写 ${name}*(x))`;
export const NO_DERIVATIVE = '导数请写出求导后的式子,例如 y=2x';
export const ONE_EQUALS_SIGN = '一条里只能有一个等号';
export const NO_INEQUALITY = '不等式画不出来:请换成等式画它的边界,例如 y=x+1;x>0 这样的条件请去掉';
/** A point as a circle of radius 0.2. */
export const asCircle = (x: string, y: string): string =>
  `点不能直接画,可以画成小圆:(${minus('x', x)})^2+(${minus('y', y)})^2=0.04`;
const minus = (variable: string, place: string): string =>
  place.startsWith('-') ? `${variable}+${place.slice(1)}` : `${variable}-${place}`;
export const needsNumber = (name: string): string => `参数 ${name} 需要赋一个数值(例如 ${name} = 2)`;

/** What can be read in two ways. */
export const isArc = (name: string): string =>
  `${name}(x) 画的是反三角函数 arc${name.slice(1)};a 乘 ${name.slice(1)}(x) 请写成 a*${name.slice(1)}(x)`;
export const isOutside = (power: string, exponent: string, variable: string): string =>
  `${power}${exponent}${variable} 画的是 ${power}${exponent} 乘 ${variable};指数是 ${exponent}${variable} 时请写成 ${power}(${exponent}${variable})`;

export const NO_RADIUS = 'r 只能单独写在等号左边(r=f(θ));要当参数请换个字母,如 R';
export const isNoVariable = (name: string): string =>
  `大写的 ${name} 在这里是参数;变量请写小写的 ${name.toLowerCase()}`;
export const isNoParameter = (meaning: string): string => `t 在这里${meaning};要当参数请换个字母,如 m`;

/** θ and π as the student wrote them. */
export const inGreek = (text: string): string => text.replace(/theta/g, 'θ').replace(/PI/g, 'π');

const LANGUAGE_FAULTS: Readonly<Record<string, string>> = {
  'unexpected char': '含有无法识别的字符(支持 + - * / ^ ( ) , 、数字、字母、θ、π)',
  'bad number': '数字写法有误(例如 1.2.3)',
  'expect )': '括号不匹配(缺少右括号)',
  'empty expr': '表达式不完整(括号里缺少内容,或结尾少了操作数)',
  trailing: '表达式结尾有多余内容(检查是否漏写运算符)',
  'bad token': '表达式语法有误(检查 ^ 与括号的写法)',
};

/** In the student's words, what the formula language has found. */
export function ueErrMsg(fault: string): string {
  const [kind, name, given, needed] = fault.split(' ');
  if (kind === 'bare') return needsBrackets(name);
  if (kind === 'argc') return `${name} 需要 ${needed} 个参数,收到 ${given} 个`;
  return LANGUAGE_FAULTS[fault] ?? `无法解析:${fault}`;
}
