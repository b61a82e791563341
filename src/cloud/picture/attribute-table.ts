import * as THREE from 'three';

/** Room for further items, before the numbers must move. */
const withSpare = (count: number) => 64 + Math.ceil(1.5 * count);

/**
 * The numbers that a geometry gives to the graphics card: a growing list of items, each with a fixed count of
 * vertices. What has changed is uploaded once, with the next frame.
 */
export class AttributeTable<Kind extends string> {
  private readonly values = {} as Record<Kind, Float32Array>;
  private capacity = 0;

  constructor(
    private readonly geometry: THREE.BufferGeometry,
    private readonly verticesPerItem: number,
    /** how many numbers each vertex has of each kind */
    private readonly sizes: Readonly<Record<Kind, number>>,
  ) {}

  /** Makes room for this many items; true when the numbers have moved. */
  reserve(count: number): boolean {
    if (count <= this.capacity) return false;
    this.capacity = withSpare(count);
    this.geometry.dispose(); // frees the old numbers on the graphics card
    for (const kind of Object.keys(this.sizes) as Kind[]) {
      const size = this.sizes[kind];
      const grown = new Float32Array(this.capacity * this.verticesPerItem * size);
      if (this.values[kind]) grown.set(this.values[kind]);
      this.values[kind] = grown;
      this.geometry.setAttribute(kind, new THREE.BufferAttribute(grown, size));
    }
    return true;
  }

  get room(): number {
    return this.capacity;
  }

  /** Gives one vertex of an item its numbers of a kind. */
  writeVertex(kind: Kind, item: number, vertex: number, ...numbers: number[]): void {
    const values = this.values[kind];
    const start = (item * this.verticesPerItem + vertex) * numbers.length;
    for (let i = 0; i < numbers.length; i++) values[start + i] = numbers[i];
    this.geometry.attributes[kind].needsUpdate = true;
  }

  /** Gives all vertices of an item the same numbers of a kind. */
  write(kind: Kind, item: number, ...numbers: number[]): void {
    const values = this.values[kind];
    const end = (item + 1) * this.verticesPerItem * numbers.length;
    for (let at = end - this.verticesPerItem * numbers.length; at < end; ) {
      for (let i = 0; i < numbers.length; i++) values[at++] = numbers[i];
    }
    this.geometry.attributes[kind].needsUpdate = true;
  }
}
