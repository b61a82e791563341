import { isRoom, ROOM } from '../../room';

/** How warm a tube was kept. */
export function bathText(celsius: number): string {
  if (isRoom(celsius)) return '常温';
  return `水浴${celsius > ROOM ? '加热' : '冷却'}至 ${celsius} ℃`;
}

/** The same in records that name the room's temperature first. The page leaves it out: the bath takes its place. */
export const bathFromRoom = (celsius: number): string => (celsius > ROOM ? '常温、' : '') + bathText(celsius);
