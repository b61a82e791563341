import { byId } from '../../kit/element';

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
  saveKey: byId<HTMLButtonElement>('saveKey'),
  clearKey: byId<HTMLButtonElement>('clearKey'),
  keyState: byId('keyState'),
  genBtn: byId<HTMLButtonElement>('genBtn'),
  status: byId('status'),
  advice: byId('advice'),
  steps: byId('steps'),
  targetInfo: byId('targetInfo'),
  boardRes: byId('boardRes'),
  qaArea: byId('qaArea'),
};
