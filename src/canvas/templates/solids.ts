/** Solids in parallel projection. */
import { rounded } from '../../kit/numbers';
import type { Look, SceneObject } from '../scene';
import { CYAN, faint, GOLD, GRAY, RED, TEAL, TRANSPARENT, WHITE } from './colours';
import { circle, dot, lit, look, polygon, polyline, segment, still, text } from './entries';
import { fixed, fmt } from './numerals';
import type { Point } from './parameters';
import { template } from './template';

type Projection = (x: number, y: number, z: number) => Point;

/** x to the right, y up; a unit of the depth z moves so far to the right and up. */
const oblique =
  (right: number, up = 0.3): Projection =>
  (x, y, z) =>
    lit(x + right * z, y + up * z);

type Direction = [x: number, y: number, z: number];

/** What is seen from far away in a direction, with z up: spheres stay circles, and what lies within stays within. */
function seenFrom([x, y, z]: Direction): Projection {
  const ground = Math.hypot(x, y);
  const distance = Math.hypot(ground, z);
  const [cos, sin] = [ground / distance, z / distance];
  return (px, py, pz) => lit((py * x - px * y) / ground, pz * cos - (sin * (px * x + py * y)) / ground);
}

/** Corners of a box by their three digits: 0 at the origin's side, 1 at the extent. */
const BOX_EDGES =
  '000-100 100-110 110-010 010-000 001-101 101-111 111-011 011-001 000-001 100-101 110-111 010-011'.split(
    ' ',
  );

const boxCorner =
  (project: Projection, extents: [number, number, number]) =>
  (digits: string): Point => {
    const [x, y, z] = extents.map((extent, i) => (digits[i] === '1' ? extent : 0));
    return project(x, y, z);
  };

const boxEdges = (
  id: string,
  corner: (digits: string) => Point,
  color: string,
  width: number,
): SceneObject[] =>
  BOX_EDGES.map((edge, i) => {
    const [from, to] = edge.split('-');
    return segment(`${id}${i}`, corner(from), corner(to), color, { width });
  });

/** What lies behind. */
const hidden = (...ids: string[]): Look[] => ids.map(id => look(id, { dash: true }));
/** A base whose outline doesn't hide that. */
const ground = (id: string): Look => look(id, { color: TRANSPARENT, fill: faint('cyan', '0.12') });

/** From the right, in front and above, but square to the space diagonal: it is then drawn as long as it is. */
function besideDiagonal(a: number, b: number, c: number): Direction {
  const usual = [0.35, -1, 0.3];
  const share = (usual[0] * a + usual[1] * b + usual[2] * c) / (a * a + b * b + c * c);
  return [usual[0] - share * a, usual[1] - share * b, usual[2] - share * c];
}

/** The space diagonal is the diameter of the sphere around a cuboid. */
export const solidCuboidSphere = template({
  id: 'solid-cuboid-sphere',
  name: '长方体与体对角线/外接球',
  desc: '斜二测示意长方体,画出体对角线与外接球:2R = √(a²+b²+c²)。',
  params: [
    { k: 'a', label: '长 a', def: '4' },
    { k: 'b', label: '宽 b', def: '3' },
    { k: 'c', label: '高 c', def: '2.5' },
  ],
  build(p) {
    const [a, b, c] = [p.positive('a'), p.positive('b'), p.positive('c')];
    const diagonal = Math.hypot(a, b, c);
    const size = fixed(diagonal, 3);
    const caption = `体对角线 = √(a²+b²+c²) = ${size}:外接球直径即体对角线,2R = ${size},R ≈ ${fixed(diagonal / 2, 3)}`;
    const draw = (project: Projection): SceneObject[] => {
      const corner = boxCorner(project, [a, b, c]);
      const centre = project(a / 2, b / 2, c / 2);
      return [
        polygon('cs-base', ['000', '100', '110', '010'].map(corner), CYAN, {
          fill: faint('cyan', '0.06'),
          width: 2,
        }),
        ...boxEdges('cs-e', corner, faint('gray', '0.75'), 1.4),
        segment('cs-diag', corner('000'), corner('111'), GOLD, { width: 2.4 }),
        circle('cs-sphere', centre, rounded(diagonal / 2, 6), faint('cyan', '0.5'), { dash: true }),
        dot('cs-dotO', centre, GOLD, 'O(球心)'),
        dot('cs-dotA', corner('000'), RED, 'A'),
        dot('cs-dotC', corner('111'), RED, 'C₁'),
        text('cs-legend', centre, caption, { x: 0, y: -34 }),
      ];
    };
    // drawn obliquely, its corners would stick out of the sphere
    const seen = draw(seenFrom(besideDiagonal(a, b, c)));
    return still('none', draw(oblique(0.5)), [
      ...seen,
      ground('cs-base'),
      look('cs-e0', { label: `a = ${fmt(a)}` }),
      look('cs-e1', { label: `b = ${fmt(b)}` }),
      look('cs-e8', { label: `c = ${fmt(c)}` }),
      ...hidden('cs-e2', 'cs-e3', 'cs-e11'),
    ]);
  },
});

/** An angle's mark about a point, between the directions to two others. */
function angleMark(about: Point, first: Point, second: Point, radius: number): Point[] {
  const direction = (to: Point) => Math.atan2(to.y - about.y, to.x - about.x);
  const [from, to] = [direction(first), direction(second)];
  return Array.from({ length: 25 }, (_, i) => {
    const t = from + ((to - from) * i) / 24;
    return lit(about.x + radius * Math.cos(t), about.y + radius * Math.sin(t));
  });
}

/** The angle between a cube's space diagonal and its base. */
export const solidLinePlaneAngle = template({
  id: 'solid-line-plane-angle',
  name: '直线与平面所成的角(正方体)',
  desc: '正方体中体对角线 AC₁ 与底面 ABCD 所成的角:作出投影 AC,标出角∠C₁AC ≈ 35.26°。',
  params: [{ k: 'L', label: '正方体棱长', def: '3' }],
  build(p) {
    const L = p.positive('L');
    const angle = fixed((Math.atan(1 / Math.SQRT2) * 180) / Math.PI, 2);
    const caption = `AC₁ 与底面 ABCD 所成角 = arctan(1/√2) ≈ ${angle}°(先找 AC₁ 在底面的投影 AC,再求 ∠C₁AC)`;
    const draw = (project: Projection, radius: number): SceneObject[] => {
      const corner = boxCorner(project, [L, L, L]);
      const [A, B, C, D] = ['000', '100', '110', '010'].map(corner);
      const [A1, B1, C1, D1] = ['001', '101', '111', '011'].map(corner);
      const edges: [Point, Point][] = [
        [A, B],
        [B, C],
        [C, D],
        [D, A],
        [A, A1],
        [B, B1],
        [C, C1],
        [D, D1],
        [A1, B1],
        [B1, C1],
        [C1, D1],
        [D1, A1],
      ];
      return [
        polygon('sp-base', [A, B, C, D], CYAN, { fill: faint('cyan', '0.07'), width: 2 }),
        ...edges.map(([from, to], i) => segment(`sp-e${i}`, from, to, faint('gray', '0.7'), { width: 1.3 })),
        segment('sp-line', A, C1, GOLD, { width: 2.4 }),
        segment('sp-proj', A, C, GRAY, { width: 2, dash: true }),
        segment('sp-perp', C, C1, faint('red', '0.8'), { width: 1.8, dash: true }),
        polyline('sp-arc', angleMark(A, C, C1, radius), WHITE, { width: 1.8 }),
        dot('sp-dotA', A, RED, 'A'),
        dot('sp-dotC', C, GRAY, 'C'),
        dot('sp-dotC1', C1, RED, 'C₁'),
        text('sp-legend', C1, caption, { x: -10, y: -30 }),
      ];
    };
    // the picture has the base below
    const project = oblique(0.5);
    const upright: Projection = (x, y, z) => project(x, z, y);
    return still('none', draw(project, 0.85), [
      ...draw(upright, 0.28 * L),
      ground('sp-base'),
      ...hidden('sp-e2', 'sp-e3', 'sp-e7'),
      dot('sp-dotB', upright(L, 0, 0), GRAY, 'B', { r: 3 }),
      dot('sp-dotD', upright(0, L, 0), GRAY, 'D', { r: 3 }),
    ]);
  },
});

/** 斜二测: the depth recedes at 45° and is drawn half as long. */
const HALF_AT_45 = Math.SQRT2 / 4;

/** A box, and what it looks like from the front, the side and above. */
export const solidThreeView = template({
  id: 'solid-three-view',
  name: '三视图(长对正/高平齐/宽相等)',
  desc: '左边斜二测直观图,右边正视图、侧视图、俯视图,并用虚线演示「长对正、高平齐、宽相等」的对应关系。',
  params: [
    { k: 'a', label: '长 a', def: '4' },
    { k: 'b', label: '宽 b', def: '3' },
    { k: 'h', label: '高 h', def: '2' },
  ],
  build(p) {
    const [a, b, h] = [p.positive('a'), p.positive('b'), p.positive('h')];
    const centred = { x: 0, y: 0 };
    /** where the direct view begins, and the views from the side and above */
    const draw = (project: Projection, left: number, side: number, top: number): SceneObject[] => {
      const corner = boxCorner((x, y, z) => project(x + left, y, z), [a, h, b]);
      const view = (
        id: string,
        x: number,
        y: number,
        size: [number, number],
        color: string,
        fill: string,
      ) => {
        const [right, upper] = [x + size[0], y + size[1]];
        const corners = [lit(x, y), lit(right, y), lit(right, upper), lit(x, upper)];
        return polygon(id, corners, color, { fill, width: 2 });
      };
      const guide = (id: string, from: Point, to: Point) =>
        segment(id, from, to, faint('gray', '0.35'), { dash: true });
      return [
        ...boxEdges('tv-e', corner, faint('gray', '0.7'), 1.3),
        view('tv-front', 0, 0, [a, h], CYAN, faint('cyan', '0.10')),
        view('tv-side', side, 0, [b, h], GOLD, faint('gold', '0.10')),
        view('tv-top', 0, top - b, [a, b], TEAL, faint('teal', '0.10')),
        guide('tv-g1', lit(0, h), lit(0, top - b)),
        guide('tv-g2', lit(a, h), lit(a, top - b)),
        guide('tv-g3', lit(a, h), lit(side + b, h)),
        guide('tv-g4', lit(a, 0), lit(side + b, 0)),
        text('tv-t1', lit(a / 2, h / 2), `正视图(长 ${fmt(a)} × 高 ${fmt(h)})`, centred),
        text('tv-t2', lit(side + b / 2, h / 2), `侧视图(宽 ${fmt(b)} × 高 ${fmt(h)})`, centred),
        text('tv-t3', lit(a / 2, top - b / 2), `俯视图(长 ${fmt(a)} × 宽 ${fmt(b)})`, centred),
        text(
          'tv-legend',
          lit(left + a / 2, h + b + 1.4),
          '三视图口诀:长对正、高平齐、宽相等;左侧为斜二测直观图',
          centred,
        ),
      ];
    };
    // close together, but never over each other, whatever the sizes
    const gap = 0.25 * Math.max(a, b, h);
    const seen = draw(oblique(HALF_AT_45, HALF_AT_45), -(a + HALF_AT_45 * b + 1.5 * gap), a + gap, -gap);
    // the width turns the corner at a line of 45°
    const [near, far] = [gap, gap + b];
    const width = (id: string, distance: number) => {
      const corners = [lit(a, -distance), lit(a + distance, -distance), lit(a + distance, 0)];
      return polyline(id, corners, faint('gray', '0.35'), { dash: true });
    };
    return still('none', draw(oblique(0.45), -9.5, a + 1.6, -(b + 1.6)), [
      ...seen,
      ...hidden('tv-e4', 'tv-e7', 'tv-e8'),
      ...['tv-t1', 'tv-t2', 'tv-t3'].map(id => look(id, { size: 11 })),
      width('tv-w1', near),
      width('tv-w2', far),
      segment('tv-w3', lit(a + near, -near), lit(a + far, -far), faint('gray', '0.35')),
    ]);
  },
});

/** A regular tetrahedron between two spheres about one centre. */
export const solidTetrahedronSphere = template({
  id: 'solid-tetrahedron-sphere',
  name: '正四面体的内切球与外接球',
  desc: '棱长 a 的正四面体:外接球 R = √6a/4、内切球 r = √6a/12,两球同心且 R = 3r。',
  params: [{ k: 'L', label: '棱长 a', def: '3' }],
  build(p) {
    const L = p.positive('L');
    const outer = (Math.sqrt(6) / 4) * L;
    const inner = (Math.sqrt(6) / 12) * L;
    const radii = `外接球 R = √6a/4 ≈ ${fixed(outer, 3)},内切球 r = √6a/12 ≈ ${fixed(inner, 3)}`;
    const caption = `棱长 a = ${fmt(L)} 的正四面体:${radii},两球同心且 R = 3r`;
    const draw = (project: Projection): SceneObject[] => {
      const A = project(0, 0, 0);
      const B = project(L, 0, 0);
      const C = project(L / 2, (L * Math.sqrt(3)) / 2, 0);
      const D = project(L / 2, (L * Math.sqrt(3)) / 6, L * Math.sqrt(2 / 3));
      const vertices = [A, B, C, D];
      const mean = (read: (point: Point) => number) => vertices.reduce((sum, v) => sum + read(v), 0) / 4;
      const centre = lit(
        mean(v => v.x),
        mean(v => v.y),
      );
      const edge = { width: 1.5 };
      return [
        polygon('ts-base', [A, B, C], CYAN, { fill: faint('cyan', '0.10'), width: 2 }),
        segment('ts-ad', A, D, faint('gray', '0.8'), edge),
        segment('ts-bd', B, D, faint('gray', '0.8'), edge),
        segment('ts-cd', C, D, faint('gray', '0.8'), edge),
        circle('ts-out', centre, rounded(outer, 6), faint('cyan', '0.55'), { dash: true }),
        circle('ts-in', centre, rounded(inner, 6), faint('red', '0.65'), { dash: true }),
        ...vertices.map((vertex, i) => dot(`ts-dot${'ABCD'[i]}`, vertex, RED, 'ABCD'[i])),
        dot('ts-dotG', centre, GOLD, 'O'),
        text('ts-legend', centre, caption, { x: 0, y: -34 }),
      ];
    };
    const baseEdge = (id: string, a: string, b: string) =>
      segment(id, `ts-dot${a}`, `ts-dot${b}`, CYAN, { width: 2 });
    return still('none', draw(oblique(0.45)), [
      ...draw(seenFrom([1.4, -1, 0.5])),
      ground('ts-base'),
      baseEdge('ts-ab', 'A', 'B'),
      baseEdge('ts-bc', 'B', 'C'),
      { ...baseEdge('ts-ac', 'A', 'C'), dash: true },
    ]);
  },
});
