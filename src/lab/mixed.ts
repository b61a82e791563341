/** How a conclusion ends after rows that were taken under different conditions; `cure` says how to measure anew. */
export const mixed = (data: string, line: string, cure: string): string =>
  `注意：表中有${data}，各点不在同一条 ${line}上。请清空数据，${cure}。`;
