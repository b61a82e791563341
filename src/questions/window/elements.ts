/** The page always carries these. */
const byId = <Kind extends HTMLElement>(id: string) => document.getElementById(id) as Kind;

export const elements = {
  pSubject: byId('pSubject'),
  pPoint: byId('pPoint'),
  pKw: byId('pKw'),
  askInput: byId<HTMLInputElement>('askInput'),
  locateBtn: byId<HTMLButtonElement>('locateBtn'),
  qType: byId<HTMLSelectElement>('qType'),
  qDiff: byId<HTMLSelectElement>('qDiff'),
  qSource: byId<HTMLSelectElement>('qSource'),
  keyForm: byId<HTMLFormElement>('keyForm'),
  keyInput: byId<HTMLInputElement>('keyInput'),
  clearKey: byId<HTMLButtonElement>('clearKey'),
  keyState: byId('keyState'),
  genBtn: byId<HTMLButtonElement>('genBtn'),
  status: byId('status'),
  steps: byId('steps'),
  targetInfo: byId('targetInfo'),
  boardRes: byId('boardRes'),
  qaArea: byId('qaArea'),
};
