import { Subject } from 'rxjs';

export class PinCodeItem {
  constructor(public Value?: string) {}

  get Filled(): boolean {
    return this.Value !== undefined && this.Value !== null;
  }
}

/** The digits of a PIN that is being typed. */
export class PinCodeValueContainer {
  Items: PinCodeItem[];
  /** The owner sets it to false after a wrong PIN. */
  Valid = true;
  Complete = false;
  /** Emits true after each update with a complete PIN, even when it was complete before, and false after a reset. */
  readonly debounceComplete = new Subject<boolean>();

  constructor(readonly Length: number) {
    this.Items = this._createItems();
  }

  update(value: string | null | undefined): void {
    this.Items.forEach((item, index) => (item.Value = value?.[index]));
    this.Complete = this.Items.every(({ Filled }) => Filled);
    if (this.Complete) this.debounceComplete.next(true);
  }

  getValue(): string {
    return this.Items.map(({ Value }) => Value ?? '').join('');
  }

  reset(): void {
    this.Valid = true;
    this.Complete = false;
    this.debounceComplete.next(false);
    this.Items = this._createItems();
  }

  private _createItems(): PinCodeItem[] {
    return Array.from({ length: this.Length }, () => new PinCodeItem());
  }
}
