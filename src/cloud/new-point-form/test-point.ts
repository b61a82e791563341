import { addressHas } from '../../kit/address';
import type { Cloud } from '../cloud';
import type { CustomPoint } from '../custom-points/record';
import { storePoint } from '../custom-points/store';
import { showCustomPoint } from './adding';

/** ms */
const DELAY = 800;

/** For checks: `autoadd=1` in the address adds one fixed point to the mathematics cloud. */
export function addTestPointWhenAsked(cloud: Cloud): void {
  const { subject } = cloud.base;
  if (!addressHas('autoadd=1') || subject !== 'math') return;
  const point: CustomPoint = {
    id: `u${Date.now().toString(36)}`,
    name: '测试:圆锥曲线的光学性质',
    board: 'analytic',
    user: true,
    subject,
    importance: 4,
    core: 3,
    keywords: ['光学性质', '焦点', '反射'],
    content:
      '**定义**:从抛物线 $y^2=2px$ 的焦点 $F$ 发出的光线,经抛物线反射后平行于对称轴;从椭圆的一个焦点发出的光线,反射后经过另一个焦点。\n' +
      '**核心公式**:抛物线上点 $P(x_0,y_0)$ 处的切线为 $y_0y=p(x+x_0)$,它与 $PF$ 的夹角等于它与对称轴的夹角。',
    links: ['ana-parabola', 'ana-focus-chord', 'ana-ellipse'],
    customColor: '#ff7043',
  };
  setTimeout(() => {
    if (storePoint(point, subject)) showCustomPoint(point, cloud);
  }, DELAY);
}
