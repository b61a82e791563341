import * as THREE from 'three';

/** Room for further items, before the numbers must move. */
const withSpare = (count: number) => 64 + Math.ceil(1.5 * count);

/**
 * The numbers that a geometry gives to the graphics card, a fixed count of each kind for every item of a
 * growing list. What was flagged as changed is uploaded once, with the next frame.
 */
export class AttributeTable<Kind extends string> {
  readonly values = {} as Record<Kind, Float32Array>;
  private capacity = 0;

  constructor(
    private readonly geometry: THREE.BufferGeometry,
    /** numbers for each vertex or instance */
    private readonly sizes: Readonly<Record<Kind, number>>,
    /** vertices for each item; 0 makes every item an instance */
    private readonly vertices: number,
  ) {}

  reserve(count: number): void {
    if (count <= this.capacity) return;
    this.capacity = withSpare(count);
    this.geometry.dispose(); // frees the old numbers on the graphics card
    for (const kind of Object.keys(this.sizes) as Kind[]) {
      const size = this.sizes[kind];
      const grown = new Float32Array(this.capacity * size * (this.vertices || 1));
      if (this.values[kind]) grown.set(this.values[kind]);
      this.values[kind] = grown;
      const attribute = this.vertices
        ? new THREE.BufferAttribute(grown, size)
        : new THREE.InstancedBufferAttribute(grown, size);
      this.geometry.setAttribute(kind, attribute);
    }
  }

  changed(kind: Kind): void {
    this.geometry.getAttribute(kind).needsUpdate = true;
  }
}
