import { AfterViewChecked, Directive, ElementRef, EventEmitter, Input, OnChanges, OnDestroy, Output } from '@angular/core';

import { OpenLayer, OpenLayersService } from './open-layers.service';

let headings = 0;
/** In milliseconds: the pressed button may be switched off until the work behind the layer has ended, too. */
const [pause, longest] = [100, 3000];

/**
 * Marks an element that lies over the page. While it is open, the focus stays inside, and Escape and "back" emit `leave`. Afterwards the
 * focus goes back to where it was. Without a value the element is open as long as it exists.
 * Screen readers name it by its first heading, or by the element with the attribute `layer-name`.
 */
@Directive({ selector: '[openLayer]', host: { tabindex: '-1' } })
export class OpenLayerDirective implements OnChanges, AfterViewChecked, OnDestroy {
  @Input() openLayer: boolean | '' | undefined;
  @Input() layerLevel = 0;
  /** The user wants to leave the layer. */
  @Output() readonly leave = new EventEmitter<void>();

  private _layer?: OpenLayer;
  private _opener?: Element | null;

  constructor(
    private readonly _element: ElementRef<HTMLElement>,
    private readonly _layers: OpenLayersService,
  ) {}

  ngOnChanges(): void {
    const open = this.openLayer !== false && this.openLayer !== undefined;
    if (open && !this._layer) this._open();
    if (!open && this._layer) this._close(this._layer);
  }

  /** A heading may change, as when it comes with the bank's answer. */
  ngAfterViewChecked(): void {
    if (this._layer) nameByHeading(this._layer.element);
  }

  ngOnDestroy(): void {
    if (this._layer) this._close(this._layer);
  }

  private _open(): void {
    const {
      nativeElement: element,
      nativeElement: { ownerDocument },
    } = this._element;
    const { activeElement: active, body } = ownerDocument;
    const { lastFocused } = this._layers;
    // A text field that the user has left would open the keyboard and its suggestions.
    const isLeftText = lastFocused?.matches('input:not([type=checkbox], [type=radio]), textarea');
    this._opener = active !== body ? active : isLeftText ? undefined : lastFocused;
    const layer = { element, level: this.layerLevel, leave: () => this.leave.emit() };
    this._layer = layer;
    this._layers.add(layer);
    // Waits until the element has been drawn. When a field has already taken the focus, it keeps it.
    void Promise.resolve().then(() => {
      nameByHeading(element);
      if (this._layers.top === layer && !element.contains(ownerDocument.activeElement)) element.focus({ preventScroll: true });
    });
  }

  private _close(layer: OpenLayer): void {
    this._layer = undefined;
    this._layers.remove(layer);
    // Waits for the end of change detection: a field that gets the focus earlier has already been drawn without it.
    void Promise.resolve().then(() => this._giveFocusBack(layer.element));
  }

  private _giveFocusBack(element: HTMLElement, waited = 0): void {
    const { _opener: opener } = this;
    const { ownerDocument } = element;
    const { activeElement: active, body } = ownerDocument;
    const isLost = !active || active === body || element.contains(active);
    const { top } = this._layers;
    if (!isLost || !(opener instanceof HTMLElement) || !opener.isConnected || (top && !top.element.contains(opener))) return;
    opener.focus({ preventScroll: true });
    if (ownerDocument.activeElement !== opener && waited < longest) setTimeout(() => this._giveFocusBack(element, waited + pause), pause);
  }
}

function nameByHeading(element: HTMLElement): void {
  if (element.hasAttribute('aria-label')) return;
  const heading = element.querySelector('h1, h2, h3, [layer-name]:not(:empty)');
  if (heading) heading.id ||= `layer-heading-${++headings}`;
  // Another content of the same container may have had a heading.
  if (heading) element.setAttribute('aria-labelledby', heading.id);
  else element.removeAttribute('aria-labelledby');
}
