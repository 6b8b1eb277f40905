const shieldTime = 350;

/** Blocks taps when a layer has just appeared or disappeared: the second tap of a double tap would hit what is under the finger now. */
export class TapShield {
  private _element?: HTMLElement;
  private _timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly _document: Document) {}

  /** Blocks all taps for a moment. */
  raise(): void {
    this._element ??= this._make();
    this._document.body.prepend(this._element);
    clearTimeout(this._timer);
    this._timer = setTimeout(() => this._element?.remove(), shieldTime);
  }

  private _make(): HTMLElement {
    const element = this._document.createElement('div');
    element.className = 'tap-shield';
    return element;
  }
}
