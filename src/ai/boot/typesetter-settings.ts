/**
 * How the typesetter reads formulas. Macros stand in for extensions that don't ship: most give their argument
 * plainly, the long arrows of chemical equations become short ones.
 */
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
      color: ['', 1],
      colorbox: ['#2', 2],
      sout: ['#1', 1],
      vv: ['\\overrightarrow{#1}', 1],
      wideparen: ['\\overparen{#1}', 1],
      parallelogram: '\\text{▱}',
      SI: ['#1\\,\\mathrm{#2}', 2],
      degree: '^\\circ',
      celsius: '{}^\\circ\\mathrm{C}',
      // the signs of gases and precipitates belong to what stands before them
      uparrow: '\\text{↑}',
      downarrow: '\\text{↓}',
      xlongequal: ['\\underset{#1}{\\overset{#2}{=\\!=\\!=}}', 2, ''],
      xrightleftharpoons: ['\\underset{#1}{\\overset{#2}{\\rightleftharpoons}}', 2, ''],
      longrightleftharpoons: '\\rightleftharpoons',
      longRightleftharpoons: '\\rightleftharpoons',
      longLeftrightharpoons: '\\rightleftharpoons',
      longleftrightarrows: '\\leftrightarrows',
    },
  },
  typesetAtStart: false,
};
