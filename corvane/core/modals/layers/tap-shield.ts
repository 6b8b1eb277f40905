const shieldTime = 350;

/** Whatever has just come or gone leaves something else under the finger, and the second tap of a double one would hit it. */
export class TapShield {
  private _element?: HTMLElement;
  private _timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly _document: Document) {}

  /** For a moment no tap reaches anything. */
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
