/** `YC_PSANDBOX` as the tutor panel sees it; the other members are for checks. */
import type { SandboxOptions } from './engine';
import type { SandboxProbe } from './probe/probe';

export interface SymbolSandbox extends SandboxProbe {
  /** null without a stage to stand on */
  mount(stage: Element | null, options?: SandboxOptions): true | null;
  unmount(): boolean;
  isMounted(): boolean;
}
