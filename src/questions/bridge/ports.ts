import type { LiveState } from '../../kit/live-state';

/** `__ycBridge`: for checks only. */
export interface MainBridgePort {
  snap(): LiveState;
  publish(): void;
  executeLocate(kw: string): boolean;
}

/** `__dbAuto`: for checks only. */
export interface MaterialsLibraryPort {
  hostOk: boolean;
  stat(): Promise<void>;
  /** with `force` also when nothing has changed */
  doUpload(force?: boolean): Promise<void>;
  cur(): { subject: string; subjectName: string; n: number } | null;
}
