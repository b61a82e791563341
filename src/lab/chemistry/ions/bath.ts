import { isRoom, ROOM } from '../../room';

/** How warm a tube was kept, as its record says it. */
export function bathText(celsius: number): string {
  if (isRoom(celsius)) return '常温';
  return `水浴${celsius > ROOM ? '加热' : '冷却'}至 ${celsius} ℃`;
}
