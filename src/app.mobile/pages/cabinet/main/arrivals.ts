/**
 * The parts of a page whose data come one by one. They are shown together, so that nothing moves under a finger. What takes too long is
 * late: the others are let in without it, and it is shown the next time that something may move.
 */
export class Arrivals<Part> {
  /** What was missing when the others were let in. */
  late: ReadonlySet<Part> = new Set();

  private readonly _missing: Set<Part>;

  constructor(...parts: Part[]) {
    this._missing = new Set(parts);
  }

  /** Nobody waits any longer. */
  get isOver(): boolean {
    return [...this._missing].every((part) => this.late.has(part));
  }

  isMissing(part: Part): boolean {
    return this._missing.has(part);
  }

  /** The part has come, or never will. */
  come(part: Part): void {
    this._missing.delete(part);
  }

  letIn(): void {
    this.late = new Set(this._missing);
  }
}
