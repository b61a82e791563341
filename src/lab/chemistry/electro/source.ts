/** A source of direct current above a vessel: it pushes electrons to the cathode, and draws them from the anode. */
import { battery, flow, route, wire } from '../../apparatus/circuit';
import { RED } from '../../picture/palette';
import type { Pen } from '../../picture/pen';

const SOURCE = { x: 200, y: 26 };

/** Joined to the tops of both electrodes. `clock` is null while next to nothing flows. */
export function source(pen: Pen, cathode: number, anode: number, top: number, clock: number | null): void {
  const { x, y } = SOURCE;
  for (const path of [route(x, y, cathode, top), route(x, y, anode, top).reverse()]) {
    wire(pen, path);
    if (clock !== null) flow(pen, path, clock);
  }
  battery(pen, x, y, 'right', 2);
}

export function nameSource(pen: Pen, cathode: number, anode: number): void {
  const { x, y } = SOURCE;
  pen.text('直流电源', x, y + 24, { align: 'center' });
  pen.text('e-', cathode - 10, y + 20, { color: RED, align: 'right' });
  pen.text('e-', anode + 10, y + 20, { color: RED });
}
