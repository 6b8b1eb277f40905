import { DOCUMENT, Inject, Injectable } from '@angular/core';
// Brings the global types of the kit's elements.
import type {} from '@ionic/angular';
import { filter, map, Observable, take, timer } from 'rxjs';

import { TapShield } from './tap-shield';

/** Something that lies over the page and has to be closed first. */
export interface OpenLayer {
  element: HTMLElement;
  /** A layer lies above all layers of a lower level, even those opened later. The PIN and the layers above it use this. */
  level: number;
  /** Called when the user closes the layer: by Escape, the back button or the edge swipe. */
  leave(): void;
}

/** In milliseconds. */
const attentionPause = 1000;
const kitLayers = ['ion-alert', 'ion-modal', 'ion-popover', 'ion-action-sheet', 'ion-loading'];
const kitFarewells = ['ionAlertWillDismiss', 'ionModalWillDismiss', 'ionPopoverWillDismiss', 'ionActionSheetWillDismiss'];
const controls = 'a[href], button, input, select, textarea, ion-button, ion-input, [contenteditable="true"], [tabindex]';

/**
 * Knows the layers over the page; the newest is last. Only the top layer reacts to Escape and "back" and keeps the focus.
 * The interface kit does the same for its own alerts, so this service does nothing while one is open.
 */
@Injectable({ providedIn: 'root' })
export class OpenLayersService {
  /** What had the focus last on the page itself: a pressed button loses it as soon as it is switched off for the work. */
  lastFocused?: HTMLElement;

  private _layers: OpenLayer[] = [];
  private _listens = false;
  private readonly _shield: TapShield;

  constructor(@Inject(DOCUMENT) private readonly _document: Document) {
    this._shield = new TapShield(_document);
    // While the kit's layers fade out, taps go through them.
    for (const name of kitFarewells) _document.addEventListener(name, () => this._shield.raise());
    _document.addEventListener('focusin', ({ target }) => this._onFocus(target as HTMLElement));
    _document.addEventListener('click', ({ target }) => target instanceof Element && this._focusTapped(target), { capture: true });
  }

  get top(): OpenLayer | undefined {
    const shown = this._layers.filter(({ element }) => isShown(element));
    const highest = Math.max(...shown.map(({ level }) => level));
    return shown.findLast(({ level }) => level === highest);
  }

  /** Something lies over the page. */
  get isCovered(): boolean {
    return !!this.kitLayer || !!this.top;
  }

  /** The user types, or has something open over the page: nothing may open by itself now. */
  get isUserBusy(): boolean {
    return this.isCovered || !!this._document.activeElement?.matches('input, textarea, [contenteditable="true"]');
  }

  /** Yields once, when something may open by itself. */
  whenFree(): Observable<void> {
    return timer(0, attentionPause).pipe(
      filter(() => !this.isUserBusy),
      take(1),
      map(() => undefined),
    );
  }

  /** The kit's open alert, sheet or popover that is on top, if any. */
  get kitLayer(): HTMLIonAlertElement | undefined {
    return this._kitLayers().at(-1);
  }

  add(layer: OpenLayer): void {
    this._listen();
    this._layers = [...this._layers, layer];
    this._shield.raise();
  }

  remove(layer: OpenLayer): void {
    this._layers = this._layers.filter((other) => other !== layer);
    this._shield.raise();
  }

  /** Ignores taps for a moment, as something else has just appeared under the finger. */
  shield(): void {
    this._shield.raise();
  }

  /** Closes the top layer as the user would; false when nothing lies over the page. */
  leaveTop(): boolean {
    const { kitLayer, top } = this;
    if (kitLayer) {
      if (kitLayer.backdropDismiss) void kitLayer.dismiss(undefined, 'backdrop');
      return true;
    }
    top?.leave();
    return top !== undefined;
  }

  /** Closes every alert, as if the user had declined. */
  makeWay(): void {
    for (const layer of this._kitLayers()) void layer.dismiss(undefined, 'backdrop');
    for (const { element, leave } of this._layers) if (element.matches('[role="alertdialog"]')) leave();
  }

  /** Closes the layers of a page that the user has left. */
  leaveInside(root: HTMLElement): void {
    for (const { element, leave } of this._layers) if (root.contains(element)) leave();
  }

  private _kitLayers(): HTMLIonAlertElement[] {
    const selector = kitLayers.map((name) => `${name}:not(.overlay-hidden)`).join(',');
    return [...this._document.querySelectorAll<HTMLIonAlertElement>(selector)];
  }

  private _listen(): void {
    if (this._listens) return;
    this._listens = true;
    this._document.addEventListener('keydown', (event) => this._onKey(event));
  }

  private _onKey(event: KeyboardEvent): void {
    if (event.defaultPrevented || this.kitLayer) return;
    const { top } = this;
    if (event.key === 'Escape') top?.leave();
    if (event.key === 'Tab' && top) this._keepTabInside(event, top.element);
  }

  /** After the last control the focus goes to the first one, and back. */
  private _keepTabInside(event: KeyboardEvent, element: HTMLElement): void {
    const inside = [...element.querySelectorAll<HTMLElement>(controls)].filter(
      (control) => (control.tabIndex >= 0 || control.tagName.startsWith('ION-')) && !control.hasAttribute('disabled') && isShown(control),
    );
    const active = this._document.activeElement;
    const [edge, next] = event.shiftKey ? [inside[0], inside.at(-1)] : [inside.at(-1), inside[0]];
    if (active && active !== edge && active !== element && element.contains(active)) return;
    if (!event.shiftKey && active === element && inside.length) return;
    event.preventDefault();
    (next ?? element).focus();
  }

  /**
   * At a tap on a button, an iPhone takes the focus from the text field and gives the button none. A layer that the button opens would then
   * give the focus back to the field, which opens the keyboard.
   */
  private _focusTapped(target: Element): void {
    const control = target.closest<HTMLElement>('a[href], button, input');
    const { activeElement } = this._document;
    if (control && control !== activeElement && activeElement?.contains(control))
      control.focus({ preventScroll: true, focusVisible: false });
  }

  private _onFocus(target: HTMLElement): void {
    const { top } = this;
    if (!top) this.lastFocused = target;
    else if (!this.kitLayer && !top.element.contains(target)) top.element.focus({ preventScroll: true });
  }
}

/** When the app hides a page in the background, its layers are hidden, too. */
function isShown(element: HTMLElement): boolean {
  return element.checkVisibility?.({ visibilityProperty: true }) ?? element.isConnected;
}
