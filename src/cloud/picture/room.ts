/** Which names can be read side by side: a name that would cover a weightier one gives way. */

/** A name's middle on the canvas and the room it takes, px. */
export interface NameBox {
  x: number;
  y: number;
  width: number;
  height: number;
  weight: number;
  /** whether the name has room */
  hasRoom: boolean;
}

/** A name in its place keeps it against one that is only a little weightier, so that names don't flicker. */
const STAYING = 5;

const staying = ({ weight, hasRoom }: NameBox) => weight + (hasRoom ? STAYING : 0);

const overlap = (a: NameBox, b: NameBox) =>
  Math.abs(a.x - b.x) < (a.width + b.width) / 2 && Math.abs(a.y - b.y) < (a.height + b.height) / 2;

export function giveRoom(boxes: NameBox[]): void {
  boxes.sort((a, b) => staying(b) - staying(a));
  for (let i = 0; i < boxes.length; i++) {
    const box = boxes[i];
    box.hasRoom = true;
    for (let j = 0; j < i && box.hasRoom; j++) {
      if (boxes[j].hasRoom && overlap(box, boxes[j])) box.hasRoom = false;
    }
  }
}
