import { prefixOf } from './tabs';

interface Sizes {
  w: number;
  h: number;
  top?: number;
  visible?: boolean;
}

/** How large the parts of an attached bench are, in whole CSS pixels; for checks. */
export function measured(root: Element, kind: string): Record<string, Sizes> {
  const p = prefixOf(kind);
  const parts = { tabBar: 'ym-tabs', stage: `${p}-mid`, listPanel: `${p}-left`, dataPanel: `${p}-right` };
  return Object.fromEntries(
    Object.entries(parts).flatMap(([name, className]) => {
      const part = root.querySelector<HTMLElement>(`.${className}`);
      if (!part) return [];
      const { width, height, top } = part.getBoundingClientRect();
      const size = { w: Math.round(width), h: Math.round(height) };
      const isPanel = name.endsWith('Panel');
      const visible = part.offsetParent !== null && getComputedStyle(part).visibility === 'visible';
      return [[name, { ...size, ...(isPanel ? { visible } : { top: Math.round(top) }) }]];
    }),
  );
}
