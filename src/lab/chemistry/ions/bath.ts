import { isRoom, ROOM } from '../../room';

/** How warm a tube was kept, as its record says it. */
export function bathText(celsius: number): string {
  if (isRoom(celsius)) return '常温';
  return celsius > ROOM ? `常温、水浴加热至 ${celsius} ℃` : `水浴冷却至 ${celsius} ℃`;
}
