/** All templates, in the order in which the tutor's AI reads them. */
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
import { generalPostman, geoCircleTangent, geoSineLaw, geoTriCenters } from './plane-geometry';
import { seqArithGeo, seqRecursionFib } from './sequences';
import { solidCuboidSphere, solidLinePlaneAngle, solidTetrahedronSphere, solidThreeView } from './solids';
import type { Template } from './template';
import { vecAdd, vecBasis, vecDotProjection } from './vectors';

export const TEMPLATES: readonly Template[] = [
  generalPostman,
  funcQuadratic,
  funcDerivativeTangent,
  funcExpLog,
  funcTrig,
  vecAdd,
  vecDotProjection,
  vecBasis,
  conicEllipse,
  conicParabola,
  conicLineCircle,
  geoTriCenters,
  geoSineLaw,
  geoCircleTangent,
  solidCuboidSphere,
  solidLinePlaneAngle,
  seqArithGeo,
  probBinomial,
  probNormal,
  conicHyperbola,
  conicEllipseEccentricity,
  conicCircleChord,
  funcMonotonicExtrema,
  funcSinTransform,
  funcIntegralArea,
  funcQuadraticInequality,
  solidThreeView,
  solidTetrahedronSphere,
  probGeometricArea,
  statRegressionLine,
  seqRecursionFib,
];
