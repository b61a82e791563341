/** The look of the chemistry bench's own cards. */
export const CARDS_STYLE = `
.cl-warnbar { margin: 8px; padding: 4px 8px; border: 1px solid currentColor; border-radius: var(--r-small); color: var(--bad); }
.cl-warnbar-u { color: var(--mark); }
.cl-tablewrap { max-height: min(340px, 40vh); overflow: hidden auto; }
.cl-table, .cl-table tbody { display: block; font-size: var(--t-small); }
.cl-thead { position: absolute; overflow: hidden; width: 1px; height: 1px; clip-path: inset(50%); }
.cl-table tbody .cl-tr { display: grid; grid-template-columns: 28px minmax(0, 1fr); padding: 8px 12px 8px 0; }
.cl-tr + .cl-tr { border-top: 1px solid var(--line); }
.cl-td { grid-column: 2; padding: 0; overflow-wrap: anywhere; }
.cl-tdn { grid-area: 1 / 1; color: var(--dim); font-size: var(--t-ui); text-align: center; }
.cl-tde { grid-row: 1; }
.cl-eq { font-size: var(--t-ui); }
.cl-phen { margin: 4px 0; padding-left: 16px; }
.cl-eqbad { color: var(--bad); }
.cl-eqwarn { color: var(--mark); }
.cl-eqnote, .cl-cond2, .cl-ckey { color: var(--dim); }
.cl-td span.cl-cond2 { display: inline-block; margin-right: 12px; }
.cl-eqline { margin-top: 8px; overflow-wrap: anywhere; }
.cl-warn { padding: 4px 12px 8px; font-size: var(--t-small); }
`;
