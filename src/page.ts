/**
 * Who talks to whom: every name that a module publishes on the page, with its type.
 * Modules reach each other only through these names, at the moment of use.
 */
import type { AiRequestOptions, AiResult, HostSender } from './ai/access/contract';
import type { CanvasChecks, CanvasFactory } from './canvas/contract';
import type { TemplateRegistry } from './canvas/xwtemplates';
import type { CloudChecks } from './cloud/checks';
import type { KnowledgeBase, SubjectCode } from './kit/knowledge';
import type { ChemistryBench } from './lab/chemistry/service';
import type { PhysicsBench } from './lab/physics/service';
import type { bridgeChecks } from './questions/bridge/checks';
import type { startMaterialsLibrary } from './questions/bridge/materials-library';
import type { CorpusApi } from './questions/contract';
import type { WindowChecks } from './questions/window/checks';
import type { SymbolSandbox } from './sandbox/service';
import type { LabChecks, PanelChecks } from './tutor/checks';

/** Safe-area insets in CSS pixels, as the phone shell reports them. */
export interface Insets {
  top?: number;
  bottom?: number;
  left?: number;
  right?: number;
}

/** Message channel of the desktop host. */
interface HostChannelApi {
  postMessage(message: unknown): void;
  addEventListener(type: 'message', listener: (event: { data: unknown }) => void): void;
}

/** Native phone shell; an older one has only `platform`. */
interface PhoneShellApi {
  isNative?: () => boolean;
  platform?: string;
}

export interface TypesetterConfig {
  tex: {
    inlineMath: [string, string][];
    displayMath: [string, string][];
    /** replacement text, number of arguments, and what an optional first one is when it is missing */
    macros: Record<string, string | [string, number, string?]>;
  };
  /** whether the page is typeset as a whole when the typesetter starts */
  typesetAtStart: boolean;
}

interface FormulaTypesetterApi {
  /** settled once the typesetter can work */
  ready: Promise<void>;
  /** typesets the formulas inside these elements; formulas it can't read stay as they are */
  typeset(elements: Element[]): Promise<void>;
}

/** `YCAi`: sends chat requests by the way that fits the shell; a request never throws. */
export interface AiAccess {
  readonly mode: 'host' | 'native' | 'proxy';
  readonly hasHost: boolean;
  readonly isNative: boolean;
  /** the page's own way to ask the desktop host; the latest one counts */
  setHostSender(sender: HostSender): void;
  request(options: AiRequestOptions): Promise<AiResult>;
  /** names the route, for diagnostics */
  describe(): string;
}

/** `__ycDrawer`: the side drawer; the root's class `drawer-open` follows it. */
export interface DrawerControl {
  el: HTMLElement | null;
  isOpen(): boolean;
  open(): void;
  close(): void;
  sync(): void;
}

/** `YC_LABMOBILE`: arranges an open laboratory on a phone. */
interface LabPhoneLayout {
  /** `psandbox`, `clab`, or else the physics bench; false without a root or a phone shell's mark on the page */
  attach(kind: string, root: Element | null, options?: { tab?: string }): boolean;
  detach(): boolean;
  /** the laboratory takes the whole panel */
  setPanelLab(on: boolean): boolean;
  /** `list` or `data` */
  setTab(name: string): boolean;
  tab(): string | null;
  attached(): boolean;
  kind(): string | null;
  /** a bench has tabs, the sandbox none */
  tabs(): boolean;
  isNarrow(): boolean;
  /** of its style sheet's element */
  readonly cssId: string;
  /** what is attached and how large its parts are, for checks */
  metrics(): unknown;
}

/** `__ycMobile` */
interface PhoneChecks {
  narrow(): boolean;
  syncSheetClass(): void;
  mask(): HTMLElement | null;
  hostOk(): boolean;
}

declare global {
  interface Window {
    // from outside
    HostChannel?: HostChannelApi;
    PhoneShell?: PhoneShellApi;
    __ycInsets?: Insets;

    // boot scripts
    __ycApplyInsets?: (insets?: Insets) => void;
    __ycInsetsCb?: (insets?: Insets) => void;
    __xiwangStandalone?: boolean;
    FormulaTypesetterConfig?: TypesetterConfig;
    FormulaTypesetter?: FormulaTypesetterApi;

    // knowledge bases
    MATH_DB?: KnowledgeBase;
    PHYSICS_DB?: KnowledgeBase;
    CHEM_DB?: KnowledgeBase;
    BIO_DB?: KnowledgeBase;
    ENG_DB?: KnowledgeBase;
    CUR_SUBJECT?: SubjectCode;

    YCAi?: AiAccess;
    /** number of the latest request to the desktop host, whichever module sent it */
    __ycSeq?: number;
    YC_TEMPLATES?: TemplateRegistry;
    XW?: CanvasFactory;
    createXiwangCanvas?: CanvasFactory;

    // laboratories
    YC_PSLAB?: PhysicsBench;
    YC_CLAB?: ChemistryBench;
    YC_PSANDBOX?: SymbolSandbox;
    YC_LABMOBILE?: LabPhoneLayout;

    // main page
    __ycDrawer?: DrawerControl;
    /** a short notice at the top of the page */
    __showToast?: (text: string) => void;
    __pickBoardColor?: (boardId: string) => void;
    /** a short notice at the bottom of the page, for failures */
    ycNotice?: (text: string) => void;

    // question page
    YCCorpus?: CorpusApi;
    /** removes the stored AI key and has the desktop host delete its run logs */
    __apiClear?: () => Promise<boolean>;

    // for automated checks only
    __yc3D?: CloudChecks;
    __ycMobile?: PhoneChecks;
    __ycBridge?: typeof bridgeChecks;
    __dbAuto?: ReturnType<typeof startMaterialsLibrary>;
    __trainTest?: WindowChecks;
    __xiwangTest?: PanelChecks;
    __ycLabTest?: LabChecks;
    /** the latest drawing canvas */
    __xw?: CanvasChecks;
    /** outcome of the offline registration */
    __ycSW?: string;
    /** set by checks: the canvas is emptied without a question */
    __xwNoConfirm?: boolean;
  }
}
