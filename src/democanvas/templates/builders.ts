import type { SceneDescriptor } from '../scene';
import { funcDerivativeTangent, funcIntegralArea, funcMonotonicExtrema } from './calculus';
import { probBinomial, probGeometricArea, probNormal, statRegressionLine } from './chance';
import {
  conicCircleChord,
  conicEllipse,
  conicEllipseEccentricity,
  conicHyperbola,
  conicLineCircle,
  conicParabola,
} from './conics';
import { funcExpLog, funcQuadratic, funcQuadraticInequality, funcSinTransform, funcTrig } from './functions';
import type { Parameters } from './parameters';
import { generalPostman, geoCircleTangent, geoSineLaw, geoTriCenters } from './plane-geometry';
import { seqArithGeo, seqRecursionFib } from './sequences';
import { solidCuboidSphere, solidLinePlaneAngle, solidTetrahedronSphere, solidThreeView } from './solids';
import { vecAdd, vecBasis, vecDotProjection } from './vectors';

/** From a template's parameters to its scene. */
export type Builder = (parameters: Parameters) => SceneDescriptor;

/** One builder for each line of the manifest, by its id. */
export const BUILDERS: Readonly<Record<string, Builder>> = {
  'general-postman': generalPostman,
  'func-quadratic': funcQuadratic,
  'func-derivative-tangent': funcDerivativeTangent,
  'func-exp-log': funcExpLog,
  'func-trig': funcTrig,
  'vec-add': vecAdd,
  'vec-dot-projection': vecDotProjection,
  'vec-basis': vecBasis,
  'conic-ellipse': conicEllipse,
  'conic-parabola': conicParabola,
  'conic-line-circle': conicLineCircle,
  'geo-tri-centers': geoTriCenters,
  'geo-sine-law': geoSineLaw,
  'geo-circle-tangent': geoCircleTangent,
  'solid-cuboid-sphere': solidCuboidSphere,
  'solid-line-plane-angle': solidLinePlaneAngle,
  'seq-arith-geo': seqArithGeo,
  'prob-binomial': probBinomial,
  'prob-normal': probNormal,
  'conic-hyperbola': conicHyperbola,
  'conic-ellipse-eccentricity': conicEllipseEccentricity,
  'conic-circle-chord': conicCircleChord,
  'func-monotonic-extrema': funcMonotonicExtrema,
  'func-sin-transform': funcSinTransform,
  'func-integral-area': funcIntegralArea,
  'func-quadratic-inequality': funcQuadraticInequality,
  'solid-three-view': solidThreeView,
  'solid-tetrahedron-sphere': solidTetrahedronSphere,
  'prob-geometric-area': probGeometricArea,
  'stat-regression-line': statRegressionLine,
  'seq-recursion-fib': seqRecursionFib,
};
