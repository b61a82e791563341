/** The tray's 62 symbols, in their order; the position is the cell. */
export interface PaletteEntry {
  k: string;
  ch: string;
  group: '力学' | '电磁学' | '热学' | '近代' | '运算';
  note: string;
}

const entry = (k: string, ch: string, group: PaletteEntry['group'], note: string): PaletteEntry => ({
  k,
  ch,
  group,
  note,
});

export const SYMBOLS: readonly PaletteEntry[] = [
  entry('mO', 'm', '力学', '质量（牛顿第二定律 F=ma 里的 m）'),
  entry('M2O', 'M', '力学', '大质量（天体质量，万有引力里的 M）'),
  entry('gO', 'g', '力学', '重力加速度（g=9.8 m/s²；接了它的体才受重力）'),
  entry('aO', 'a', '力学', '加速度（接了它的体沿 θ 方向加速）'),
  entry('vO', 'v', '力学', '速度（动量 p=mv、动能 ½mv²）'),
  entry('rO', 'r', '力学', '半径（向心力 mv²/r）；也读作电源内阻'),
  entry('halfO', '½', '力学', '½（动能 ½mv² 的系数）'),
  entry('muO', 'μ', '力学', '动摩擦因数（f=μN）'),
  entry('cO', 'c', '近代', '光速（写成 mc²：质能方程 E=mc² 的右边）'),
  entry('GO', 'G', '力学', '引力常量（F=GMm/r²）'),
  entry('tO', 't', '力学', '时间（也是周期公式里的 t；拖到别的体上会触发 g+t→v、v+t→木板、q+t→I）'),
  entry('BO', 'B', '电磁学', '磁感应强度（安培力 F=BIL）'),
  entry('EO', 'E', '电磁学', '电场强度（F=qE，方向可用 E 场的旋转手柄改）'),
  entry('qO', 'q', '电磁学', '电荷量（在磁场里转弯、在电场里加速）'),
  entry('IO', 'I', '电磁学', '电流（欧姆定律 U=IR）'),
  entry('FO', 'F', '力学', '力（牛顿第二定律 F=ma）'),
  entry('fO', 'f', '力学', '摩擦力（f=μN）；也读作频率（波长公式 v=λf 里的 f）'),
  entry('NO', 'N', '力学', '支持力（水平面上 N=mg）'),
  entry('sO', 's', '力学', '位移（功 W=Fs）'),
  entry('hO', 'h', '力学', '高度（重力势能 E_p=mgh）；也读作普朗克常量（光子能量 ε=hν）'),
  entry('pO', 'p', '力学', '动量（p=mv）；也读作压强（p=F/S）'),
  entry('TO', 'T', '力学', '周期（ω=2π/T）；也读作热力学温度'),
  entry('omegaO', 'ω', '力学', '角速度（ω=2π/T）'),
  entry('kO', 'k', '力学', '劲度系数（胡克定律 F=kx）'),
  entry('etaO', 'η', '力学', '机械效率（有用功与总功之比）'),
  entry('thetaO', 'θ', '力学', '角度（力的分解 F₁=Fcosθ）'),
  entry('DeltaO', 'Δ', '力学', '变化量（末值减初值）'),
  entry('xO', 'x', '力学', '形变量（F=kx）；也读作位置坐标'),
  entry('yO', 'y', '力学', '竖直方向的位置坐标'),
  entry('AO', 'A', '力学', '振幅（简谐运动离开平衡位置的最大距离）'),
  entry('SO', 'S', '力学', '面积（压强 p=F/S、磁通量 Φ=BS）'),
  entry('UO', 'U', '电磁学', '电压（欧姆定律 U=IR）'),
  entry('RO', 'R', '电磁学', '电阻（D 的另一种写法不收：与 R 同形同义，托盘一个字形只有一个含义）'),
  entry('PO', 'P', '电磁学', '功率（P=UI；也是 P=W/t）'),
  entry('WO', 'W', '电磁学', '功（W=Fs、W=qU）；光电效应里读作逸出功'),
  entry('QO', 'Q', '电磁学', '电荷量（Q=It）；也读作热量（Q=I²Rt）'),
  entry('epsO', 'ε', '电磁学', '电动势（ε=U+Ir）；也读作光子能量（ε=hν）'),
  entry('CO', 'C', '电磁学', '电容（C=Q/U）'),
  entry('LO', 'L', '电磁学', '导线长度（安培力 F=BIL）'),
  entry('PhiO', 'Φ', '电磁学', '磁通量（Φ=BS）'),
  entry('rhoO', 'ρ', '电磁学', '电阻率（R=ρL/S）；也读作密度（ρ=m/V）'),
  entry('lambdaO', 'λ', '电磁学', '波长（波速 v=λf）'),
  entry('nuO', 'ν', '近代', '频率（v=λν）；也用于光子能量 ε=hν（注意与速度 v 不是同一个字形）'),
  entry('phiO', 'φ', '电磁学', '电势（沿电场线方向降低）'),
  entry('nO', 'n', '电磁学', '折射率（n=sin i/sin r）；也读作物质的量（n=m/M）'),
  entry('plusO', '+', '运算', '加号（把两项并成一项）'),
  entry('minusO', '−', '运算', '减号（这一项取负）'),
  entry('timesO', '×', '运算', '乘号（与"并排写"等价）'),
  entry('divO', '÷', '运算', '除号（与"分数线"等价）'),
  entry(
    'eqO',
    '=',
    '运算',
    '等号＝变换器（右→左）：把右侧表达式收成左侧的量（IR 放上等号变成 U，卡片 U = IR；再碰一次拆回 IR）',
  ),
  entry('openO', '(', '运算', '左括号（改变运算顺序）'),
  entry('closeO', ')', '运算', '右括号（与左括号配对）'),
  entry('sqO', '²', '运算', '平方（写在量后面，如 v²）'),
  entry('radO', '√', '运算', '根号（写在量前面，如 √2）'),
  entry('dotO', '·', '运算', '点乘 / 分隔（两个量的乘积）'),
  entry(
    'arrowO',
    '→',
    '运算',
    '箭头→：输出算子 —— 沿朝向射出，把附近链接的那条公式的**输出量**放出来（升温只是 Q=cmΔT 这一条的输出）：Q=cmΔT→热量（打到目标升温）、Q=λm→相变潜热、Q=I²Rt→发热、v=λf→光波、ε=hν→光子、E=hν−W→光电子、U=IR→电流、P=UI→功率、U=Ed→电场（间隙够小且 E≥3×10⁶ V/m 时击穿空气）、F=ma→力、F=BIL/qvB→安培力/洛伦兹力、Φ=BS/E=ΔΦ/Δt→感应电流',
  ),
  entry('VO', 'V', '力学', '体积（密度 ρ=m/V、浮力 F=ρgV；g 接上就下落，最后放）'),
  entry('dO', 'd', '力学', '距离 / 空气间隙（U=Ed 里的 d；间距越短越容易击穿）'),
  entry('cbiO', 'c比', '热学', '比热容（Q=cmΔT 的 c；与光速 c 是两个字，下缀「比」）'),
  entry('pyaO', 'p压', '力学', '压强（p=F/S、pV/T 的 p；与动量 p 是两个字，下缀「压」）'),
  entry('lrongO', 'λ熔', '热学', '熔化热（Q=λm 的 λ；与波长 λ 是两个字，下缀「熔」）'),
  entry('EnengO', 'E能', '近代', '能量（E=hν−W、Eₖ=½mv² 的 E；与场强 E 是两个字，下缀「能」）'),
];

export const CELL_OF: ReadonlyMap<string, number> = new Map(SYMBOLS.map(({ ch }, i) => [ch, i]));
export const noteOf = (ch: string): string | undefined => SYMBOLS[CELL_OF.get(ch) ?? -1]?.note;

/** What a symbol stands for, in a few words: 电阻率；也读作密度 */
export function nameOf(ch: string): string {
  const note = noteOf(ch) ?? ch;
  const name = note.replace(/（[^）]*）/g, '').replace(/：.*/, '');
  return name === ch ? note.slice(ch.length + 1, -1) : name; // ½（动能 ½mv² 的系数）
}

/** The symbols that drive bodies; a finale brings exactly these back. */
export const DRIVING_SYMBOLS = SYMBOLS.slice(0, 15);
