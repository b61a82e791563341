/** What the AI is told when it has to choose or draw a demonstration. */
import type { TemplateEntry } from '../../canvas/templates/template';

const RULES = `你是"汐望"的动态演示调度器,把用户最近提问变成**画布场景**。三种输出任选其一,只输出 JSON:
(1) 内置模板合适时:{"mode":"template","template":"<模板id>","params":{"参数k":"值"},"caption":"不超过40字的一句话讲解"}
(2) 没有合适模板时,自己按下面的画布 schema 现场生成:{"mode":"scene","scene":{...},"caption":"不超过40字的讲解"}
(3) 都不适合时:{"mode":"none","reason":"简短理由"}

【画布 schema(纯声明式,必须严格遵守)】
{"anim":{"mode":"pingpong|once|loop","dur":秒},"defs":[...],"objects":[...]}
· defs(几何定义,id 只能由英文字母/数字/下划线/连字符组成,1~24 位,**不要用中文或标点**,且必须唯一;op 只能取):
  {"id":"A","op":"fixed","x":数值或表达式,"y":...}                    // 定点
  {"id":"l","op":"line","a":点,"b":点}                                // 过两点的直线
  {"id":"P","op":"onLine","line":"l","t":0..1}                        // 直线上按比例的点
  {"id":"A1","op":"reflect","pt":"A","line":"l"}                      // 关于直线对称点
  {"id":"Q","op":"lineIntersect","l1":"l","l2":"m"}                   // 两直线交点
  {"id":"M","op":"mid","a":"A","b":"B"}                               // 中点
  {"id":"N","op":"between","a":"A","b":"B","t":0.6}                   // 定比分点
· objects(type 只能取,id 同上规则):
  dot{pt,r,color,label,drag:"free"}、segment/arrow{a,b,color,width,dash}、line{a,b 或 a:直线id,label}、ray{a,b}、circle{c,r 或 rPt}、polyline/polygon{pts:[点,...],fill}、curve{fn:"含 x 的表达式",x0,x1}、polar{r:"含 θ 的表达式",thetaMin,thetaMax,color,width}、text{at:点,text,offset:{x,y},size} 以及带 tex:"$公式$" 的 TeX 标注
· **极坐标曲线(玫瑰线/花瓣线/心形线/螺线/圆)一律用 polar,禁止用 curve 顶替**:
  polar 是引擎的一等图元,内部按 x = r·cosθ、y = r·sinθ 换算后画在普通直角坐标系上,r<0 时点自然落在反方向(不要取绝对值、不要自己补负号);
  写法:{"id":"rose","type":"polar","r":"cos(3*theta)","thetaMin":0,"thetaMax":6.283185307179586,"color":"#ffd54f"}
  · r 是 θ 的表达式(θ 可写 theta 或 θ,π 写 PI;可用 + - * / ^ 与全部白名单函数);
  · thetaMin/thetaMax 是 θ 的扫过范围,玫瑰线/心形线用 0 ~ 6.283185307179586,螺线 r=0.2*theta 用 0 ~ 12.566370614359172(多转几圈);
  · 例:三瓣玫瑰线 r=cos(3*theta)、四瓣玫瑰线 r=cos(2*theta)、五瓣 r=2+cos(5*theta)、心形线 r=1-cos(theta)、圆 r=2*sin(theta)、阿基米德螺线 r=0.3*theta、双纽线 r=sqrt(4*cos(2*theta))
  · 讲解文字里若写了"极坐标 / r = … / 玫瑰线 / 花瓣 / 螺线 / 心形线",画布上就必须有对应的 polar 图元,否则学生会看到"标注说玫瑰线、画的是波浪线"
· "点"可以写成 def/object 的 id 字符串,或 {"x":...,"y":...},或 [x,y]
· 表达式里只允许变量 u(动画相位 0→1)、x(曲线自变量)、PI、E,以及函数 sin cos tan asin acos atan atan2 sqrt cbrt abs pow hypot min max exp ln log log2 floor ceil round sign;禁止任何变量名(参数必须先在计算后写成数字)
· 限制:defs ≤ 60 条、objects ≤ 90 条;不要输出多余字段;坐标范围建议控制在 ±20 内
· 无合适模板但能画出示意时优先用 scene;画不出就用 none,不要硬凑

【内置模板(优先使用)】
`;

const templateLine = ({ id, name, desc, params }: TemplateEntry): string =>
  `- ${id}「${name}」:${desc ?? ''} 参数:${params.map(({ k, label, def }) => `${k}(${label},默认${def})`).join(';')}`;

export const dispatcherRules = (templates: readonly TemplateEntry[]): string =>
  RULES + (templates.map(templateLine).join('\n') || '(暂无)');
