/** What collecting, testing and clearing away a gas have come to, for conclusion and picture. */
import { TAILS } from './gases';
import { type GasModel, nameOf } from './model';

export function verdictOf({ gas, isSuitable, isTailSafe, isTailTreated, tail }: GasModel): string {
  if (!isSuitable) return '收集到的气体太不纯/太少，检验现象不明显，需换收集方法';
  if (isTailSafe)
    return `收集方法合适、检验现象明显${isTailTreated ? '、尾气已处理' : ''}，本次收集与检验成功`;
  const fault = tail === 'vent' ? '尾气直接排放' : `尾气不能用“${TAILS[tail].name}”处理`;
  return `气体本身收得到，但${fault}——${nameOf(gas)}有毒，必须先处理尾气`;
}
