/** Typesets the formulas of these elements once the typesetter is up; a failure leaves the text as it was. */
export async function typesetFormulas(elements: Element[]): Promise<void> {
  const typesetter = window.FormulaTypesetter;
  if (!typesetter) return;
  try {
    await typesetter.ready;
    await typesetter.typeset(elements);
  } catch {
    // the reader still has the formula's source text
  }
}
