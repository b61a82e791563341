/** What each template shows and takes. The tutor's AI reads these lines, in this order, to choose one. */
export interface TemplateParam {
  /** the key under which the builder reads the value */
  k: string;
  label: string;
  def: string;
}

export interface TemplateManifestEntry {
  id: string;
  name: string;
  desc: string;
  params: TemplateParam[];
}

export const MANIFEST: TemplateManifestEntry[] = [
  {
    id: 'general-postman',
    name: '将军饮马(河岸最短路径)',
    desc: '两点 A、B 在河岸(水平直线 y=k)同侧,动点 P 在河岸上移动,演示 PA+PB 的折线变化,并显示反射点与最优点 Q(PA+PB 最小处)。',
    params: [
      { k: 'A', label: '点 A 坐标 x,y', def: '-4,2' },
      { k: 'B', label: '点 B 坐标 x,y', def: '4,3' },
      { k: 'k', label: '河岸直线 y = k', def: '0' },
    ],
  },
  {
    id: 'func-quadratic',
    name: '二次函数(顶点式与对称性)',
    desc: '画 y = a(x−h)² + k,标出顶点、对称轴、与 x 轴交点(存在时才画);动点 P 沿抛物线滑动,并显示 P 关于对称轴的对称点 P′。',
    params: [
      { k: 'a', label: '二次项系数 a', def: '1' },
      { k: 'h', label: '顶点横坐标 h', def: '0' },
      { k: 'k', label: '顶点纵坐标 k', def: '-2' },
    ],
  },
  {
    id: 'func-derivative-tangent',
    name: '导数与切线(动点切线)',
    desc: '曲线 y = x³ − 3x 上动点 P 滑动,切线随之转动,显示切线斜率 k = f′(x₀) = 3x₀² − 3 随 x₀ 的变化,并标出极大值点与极小值点。',
    params: [
      { k: 'xs', label: '动点起点 x', def: '-1.6' },
      { k: 'xe', label: '动点终点 x', def: '1.6' },
    ],
  },
  {
    id: 'func-exp-log',
    name: '指数函数与对数函数(互为反函数)',
    desc: 'y = aˣ 与 y = logₐx 两条曲线关于直线 y = x 对称;动点 P 在指数曲线上,对称点 Q 落在对数曲线上,连线 PQ 的中点在 y = x 上。',
    params: [{ k: 'base', label: '底数 a(>0 且 ≠1)', def: '2' }],
  },
  {
    id: 'func-trig',
    name: '三角函数图象(振幅/周期/相位)',
    desc: 'y = A sin(ωx + φ) + k 的图象,标出振幅 A、周期 T = 2π/ω 与中线;动点 P 沿曲线滑动。',
    params: [
      { k: 'A', label: '振幅 A', def: '1' },
      { k: 'w', label: '角频率 ω', def: '1' },
      { k: 'phi', label: '初相 φ', def: '0' },
      { k: 'k', label: '中线 k', def: '0' },
    ],
  },
  {
    id: 'vec-add',
    name: '向量加减(平行四边形/三角形法则)',
    desc: '向量 a、b 及其和 a+b(平行四边形法则)与差 a−b;各向量完全由参数 a、b 决定(端点不可交互移动)。',
    params: [
      { k: 'a', label: '向量 a 坐标 x,y', def: '-3,2' },
      { k: 'b', label: '向量 b 坐标 x,y', def: '3,1' },
    ],
  },
  {
    id: 'vec-dot-projection',
    name: '数量积与投影',
    desc: '向量 b 绕原点转动,显示 a·b = |a||b|cosθ、b 在 a 方向上的投影点 H,以及投影长度随夹角的变化。',
    params: [
      { k: 'a', label: '向量 a 坐标 x,y', def: '4,0' },
      { k: 'r', label: '向量 b 的长度', def: '3' },
      { k: 'from', label: '起始夹角(度)', def: '30' },
      { k: 'to', label: '终止夹角(度)', def: '150' },
    ],
  },
  {
    id: 'vec-basis',
    name: '向量的基底分解',
    desc: '把向量 v 分解到基底 e₁、e₂:v = λe₁ + μe₂,画出平行四边形分解过程并给出 λ、μ 的坐标解。',
    params: [
      { k: 'e1', label: '基底 e₁ 坐标 x,y', def: '2,1' },
      { k: 'e2', label: '基底 e₂ 坐标 x,y', def: '-1,2' },
      { k: 'v', label: '向量 v 坐标 x,y', def: '3,3' },
    ],
  },
  {
    id: 'conic-ellipse',
    name: '椭圆的定义(距离之和恒定)',
    desc: '椭圆上动点 P 到两焦点 F₁、F₂ 的距离之和恒为 2a;显示 PF₁、PF₂ 两段与 c = √(a²−b²)。',
    params: [
      { k: 'a', label: '长半轴 a', def: '5' },
      { k: 'b', label: '短半轴 b', def: '3' },
    ],
  },
  {
    id: 'conic-parabola',
    name: '抛物线的定义(焦点与准线)',
    desc: '抛物线 y² = 2px 上动点 P 到焦点 F 的距离等于它到准线的距离(PH);显示两条相等的距离线段。',
    params: [{ k: 'p', label: '焦准距参数 p(须 > 0)', def: '2' }],
  },
  {
    id: 'conic-line-circle',
    name: '直线与圆的位置关系',
    desc: '直线 l:y = k 上下平移,比较圆心到直线的距离 d 与半径 r:相交(两交点)、相切、相离三种情形随动画切换。',
    params: [
      { k: 'r', label: '圆半径 r', def: '3' },
      { k: 'k', label: '直线起点纵坐标', def: '-2' },
      { k: 'dk', label: '平移范围(终点−起点)', def: '6' },
    ],
  },
  {
    id: 'geo-tri-centers',
    name: '三角形的四心(重心/外心/垂心/内心)',
    desc: '给定三角形,画三条中线(分别连到三边中点)与重心 G、外接圆与圆心 O、垂心 H、内切圆与内心 I。',
    params: [
      { k: 'A', label: '顶点 A 坐标 x,y', def: '0,4' },
      { k: 'B', label: '顶点 B 坐标 x,y', def: '-4,-2' },
      { k: 'C', label: '顶点 C 坐标 x,y', def: '5,-2' },
    ],
  },
  {
    id: 'geo-sine-law',
    name: '正弦定理与外接圆',
    desc: '三角形顶点 A 沿外接圆滑动,三边与三角随之变化,但 a/sinA = b/sinB = c/sinC = 2R 保持不变。',
    params: [
      { k: 'A', label: '顶点 A 坐标 x,y', def: '0,4' },
      { k: 'B', label: '顶点 B 坐标 x,y', def: '-4,-2' },
      { k: 'C', label: '顶点 C 坐标 x,y', def: '5,-2' },
      { k: 'sweep', label: 'A 滑动角度(度)', def: '30' },
    ],
  },
  {
    id: 'geo-circle-tangent',
    name: '圆外一点的切线(切线长相等)',
    desc: '圆外一点 P 沿射线移动,两条切线的切点 T₁、T₂ 随之移动,切线长PT₁ = PT₂ = √(d²−r²) 始终相等。',
    params: [
      { k: 'r', label: '圆半径 r', def: '3' },
      { k: 'P', label: '圆外一点 P 坐标 x,y', def: '7,1' },
    ],
  },
  {
    id: 'solid-cuboid-sphere',
    name: '长方体与体对角线/外接球',
    desc: '斜二测示意长方体,画出体对角线与外接球:2R = √(a²+b²+c²)。',
    params: [
      { k: 'a', label: '长 a', def: '4' },
      { k: 'b', label: '宽 b', def: '3' },
      { k: 'c', label: '高 c', def: '2.5' },
    ],
  },
  {
    id: 'solid-line-plane-angle',
    name: '直线与平面所成的角(正方体)',
    desc: '正方体中体对角线 AC₁ 与底面 ABCD 所成的角:作出投影 AC,标出角∠C₁AC ≈ 35.26°。',
    params: [{ k: 'L', label: '正方体棱长', def: '3' }],
  },
  {
    id: 'seq-arith-geo',
    name: '等差数列与等比数列',
    desc: '同一坐标系里画出等差数列(线性增长)与等比数列(指数增长)的点列与通项,对比两种增长方式。',
    params: [
      { k: 'a1', label: '首项 a₁', def: '2' },
      { k: 'd', label: '公差 d', def: '1.5' },
      { k: 'q', label: '公比 q', def: '1.4' },
      { k: 'n', label: '项数 n', def: '8' },
    ],
  },
  {
    id: 'prob-binomial',
    name: '二项分布(分布列条形图)',
    desc: 'X ~ B(n, p) 的分布列:P(X=k) = C(n,k)pᵏ(1−p)ⁿ⁻ᵏ 画成条形图与折线,并给出 E(X)、D(X)。',
    params: [
      { k: 'n', label: '试验次数 n', def: '6' },
      { k: 'p', label: '单次成功概率 p', def: '0.5' },
    ],
  },
  {
    id: 'prob-normal',
    name: '正态分布曲线与区间面积',
    desc: '正态分布 N(μ, σ²) 的密度曲线,阴影标出 P(a < X < b) 对应的面积并给出数值积分结果;区间端点超过 μ±4σ 时阴影按该窗口截取(窗口外概率 ≈ 0/1,数值等价)。',
    params: [
      { k: 'mu', label: '均值 μ', def: '0' },
      { k: 'sigma', label: '标准差 σ', def: '1' },
      { k: 'a', label: '区间左端 a', def: '-1' },
      { k: 'b', label: '区间右端 b', def: '1' },
    ],
  },
  {
    id: 'conic-hyperbola',
    name: '双曲线的定义(差为定值)',
    desc: '双曲线 x²/a² − y²/b² = 1 上动点 P:||PF₁| − |PF₂|| = 2a 恒定;同时画出两条渐近线。',
    params: [
      { k: 'a', label: '实半轴 a', def: '3' },
      { k: 'b', label: '虚半轴 b', def: '2' },
    ],
  },
  {
    id: 'conic-ellipse-eccentricity',
    name: '椭圆的离心率与准线',
    desc: '椭圆的两条准线 x = ±a²/c、离心率 e = c/a,以及右焦半径公式 |PF₂| = a − e·x_P。',
    params: [
      { k: 'a', label: '长半轴 a', def: '5' },
      { k: 'c', label: '半焦距 c', def: '3' },
    ],
  },
  {
    id: 'conic-circle-chord',
    name: '圆的弦与垂径定理',
    desc: '直线平移时圆心到直线的距离 d 变化,弦长 |AB| = 2√(r² − d²) 随之变化,半径、弦心距构成直角三角形。',
    params: [
      { k: 'r', label: '圆半径 r', def: '3' },
      { k: 'k', label: '直线起点纵坐标', def: '-2' },
      { k: 'dk', label: '平移范围(终点−起点)', def: '3.6' },
    ],
  },
  {
    id: 'func-monotonic-extrema',
    name: '导数与单调性(增减区间与极值)',
    desc: '同时画 f(x) = x³ − 3x 与 f′(x) = 3x² − 3:绿色带 f′>0 为递增区间、红色带 f′<0 为递减区间,极值点在 x = ±1。',
    params: [
      { k: 'xs', label: '动点起点 x', def: '-2.2' },
      { k: 'xe', label: '动点终点 x', def: '2.2' },
    ],
  },
  {
    id: 'func-sin-transform',
    name: '三角函数的图象变换',
    desc: '由 y = sin x 到 y = A sin(ωx + φ) 的平移与伸缩:标出平移量 |φ/ω|、横向伸缩 1/ω、纵向伸缩 A 与周期 T。',
    params: [
      { k: 'A', label: '振幅 A', def: '1' },
      { k: 'w', label: '角频率 ω', def: '2' },
      { k: 'phi', label: '初相 φ', def: '1' },
    ],
  },
  {
    id: 'func-integral-area',
    name: '定积分的几何意义(曲边梯形)',
    desc: '把曲边梯形用 n 个小矩形近似,再取极限得到 ∫ₐᵇ f(x)dx;可选几种常见被积函数。',
    params: [
      { k: 'kind', label: '被积函数(x2/x3/sqrt/sin/inv)', def: 'x2' },
      { k: 'a', label: '积分下限 a', def: '0' },
      { k: 'b', label: '积分上限 b', def: '2' },
    ],
  },
  {
    id: 'func-quadratic-inequality',
    name: '一元二次不等式与解集',
    desc: '抛物线 y = ax² + bx + c 与 x 轴的位置关系,在数轴上用金色粗线段标出 ax² + bx + c > 0 的解集。',
    params: [
      { k: 'a', label: '二次项系数 a', def: '1' },
      { k: 'b', label: '一次项系数 b', def: '-2' },
      { k: 'c', label: '常数项 c', def: '-3' },
    ],
  },
  {
    id: 'solid-three-view',
    name: '三视图(长对正/高平齐/宽相等)',
    desc: '左边斜二测直观图,右边正视图、侧视图、俯视图,并用虚线演示「长对正、高平齐、宽相等」的对应关系。',
    params: [
      { k: 'a', label: '长 a', def: '4' },
      { k: 'b', label: '宽 b', def: '3' },
      { k: 'h', label: '高 h', def: '2' },
    ],
  },
  {
    id: 'solid-tetrahedron-sphere',
    name: '正四面体的内切球与外接球',
    desc: '棱长 a 的正四面体:外接球 R = √6a/4、内切球 r = √6a/12,两球同心且 R = 3r。',
    params: [{ k: 'L', label: '棱长 a', def: '3' }],
  },
  {
    id: 'prob-geometric-area',
    name: '几何概型(面积比)',
    desc: '在正方形区域内等可能取点,用面积比求 P(x + y < t):阴影区域与总面积之比。',
    params: [
      { k: 's', label: '正方形边长', def: '2' },
      { k: 't', label: '阈值 t(事件 x+y<t)', def: '1' },
    ],
  },
  {
    id: 'stat-regression-line',
    name: '散点图与回归直线',
    desc: '根据成对数据求最小二乘回归方程 ŷ = b̂x + â 与样本相关系数 r,并画出回归直线。',
    params: [
      { k: 'xs', label: 'x 数据(逗号分隔)', def: '1,2,3,4,5' },
      { k: 'ys', label: 'y 数据(逗号分隔)', def: '2.1,3.9,6.2,7.8,10.1' },
    ],
  },
  {
    id: 'seq-recursion-fib',
    name: '递推数列(斐波那契与黄金比)',
    desc: '由 a₁ = a₂ = 1、aₙ = aₙ₋₁ + aₙ₋₂ 递推得到的点列,相邻项之比趋近黄金比 φ ≈ 1.618。',
    params: [{ k: 'n', label: '项数 n(4~16)', def: '10' }],
  },
];
