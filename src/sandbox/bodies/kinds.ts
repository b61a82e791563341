/** What a body may be besides a row of letters; each kind has the part of the record that it needs. */
import type { Body, FieldBody, FormulaBody, HoleBody } from '../world';

export const isHole = (body: Body): body is HoleBody => body.hole !== undefined;

export const isFormula = (body: Body): body is FormulaBody =>
  body.formula !== undefined && !body.kind && !body.hole;

/** a magnetic or electric field, which stands still */
export const isSource = ({ kind }: Body): boolean => kind === 'B' || kind === 'E';

export const isField = (body: Body): body is FieldBody => body.fieldGlyph !== undefined;
