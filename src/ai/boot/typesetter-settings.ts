/** How the typesetter reads formulas; macros of extensions that don't ship give their argument plainly. */
window.FormulaTypesetterConfig = {
  tex: {
    inlineMath: [['$', '$']],
    displayMath: [['$$', '$$']],
    macros: {
      boldsymbol: ['\\mathbf{#1}', 1],
      bm: ['\\mathbf{#1}', 1],
      cancel: ['#1', 1],
      bbox: ['#1', 1],
      unicode: ['#1', 1],
      textcolor: ['#2', 2],
      enclose: ['#2', 2],
      require: ['', 1],
    },
  },
  typesetAtStart: false,
};
