/*
 * Wraps the host panel in a box with a rail and a bar, turns off the panel's own overflow and
 * moves bar and content together. Wheel, touch, rail clicks and dragging go through
 * `scrollContent`, which sets the panel's `scrollTop`, shows the bar, starts its fade-out and
 * emits `onScroll`. The position is kept in the bar's inline `top`, from which the next offset is
 * worked out. The bar exists only in a browser and from `ngAfterViewInit` on, so inputs that move
 * it do nothing earlier.
 */
import { isPlatformBrowser } from '@angular/common';
import {
  AfterViewInit,
  Directive,
  ElementRef,
  EventEmitter,
  Inject,
  Input,
  OnDestroy,
  Output,
  PLATFORM_ID,
  Renderer2,
} from '@angular/core';

import { slimScrollDefaults, SlimScrollOptions } from './slim-scroll.options';

export interface ScrollReport {
  /** The lower edge of the visible part, in percent of the content. */
  percent: number;
  /** The movement that has caused the event. */
  y: number;
  /**
   * The offset in pixels given to `scrollTop`, not a difference. It is missing when
   * `scrollToPosition` has caused the event.
   */
  delta?: number;
}

const minBarHeight = 30;
const fadeOutDelay = 1000;
/** The two older events, which report steps of the wheel. The web front end relies on them. */
const wheelEvents = ['mousewheel', 'DOMMouseScroll'];

type WheelNotches = Event & { wheelDelta?: number; detail?: number };

/** Draws a thin scroll bar for a panel. It is visible while the content moves. Call `refresh()` when the content has changed. */
@Directive({ selector: '[slimScroll]', exportAs: 'slimScroll' })
export class SlimScroll implements AfterViewInit, OnDestroy {
  @Output() readonly onScroll = new EventEmitter<ScrollReport>();

  readonly options: SlimScrollOptions = { ...slimScrollDefaults };

  private readonly _panel: HTMLElement;
  private _wrapper?: HTMLElement;
  private _bar?: HTMLElement;
  private _rail?: HTMLElement;
  private _barHeight = 0;
  /** Wheel and touch scroll the page now. */
  private _release = false;
  /**
   * The wheel listeners sit on the window, so this flag is what ties their events to this panel.
   */
  private _overPanel = false;
  private _overBar = false;
  private _dragging = false;
  private _fadeOut?: ReturnType<typeof setTimeout>;
  private _touchY = 0;
  private _drag = { top: 0, pageY: 0 };
  private _lastIndex = 0;

  constructor(
    element: ElementRef<HTMLElement>,
    private readonly _renderer: Renderer2,
    @Inject(PLATFORM_ID) private readonly _platform: object,
  ) {
    this._panel = element.nativeElement;
  }

  /**
   * Merges into the present options: one that is left out later keeps its last value.
   * `wrapperClass` must not change after the wrapper is built, as `hasParentClass` looks for the
   * current name.
   */
  @Input() set slimScroll(options: Partial<SlimScrollOptions> | '' | null | undefined) {
    Object.assign(this.options, options || {});
  }

  /** "toUp" scrolls to the top, "toDown" to one panel's height below it. */
  @Input() set jumpTo(direction: string | null | undefined) {
    // Angular calls the setter only when the bound value changes, so the same jump twice in a row
    // needs another value in between.
    if (!this._bar || !this._rail) return;
    if (direction === 'toUp') this.scrollContent(0, false, true);
    if (direction === 'toDown') this.scrollContent(this._panel.offsetHeight, false, true);
  }

  /** Scrolls to the child with this index. */
  @Input() set scrollToPosition(index: number | '' | null | undefined) {
    if (index === null || index === undefined || index === '' || !this._bar || !this._rail) return;
    // Adds up the heights of the children before the index, without their margins. A height that
    // isn't a number counts as 0.
    const offset = [...this._panel.children]
      .slice(0, index)
      .reduce((sum, child) => sum + (parseInt(getComputedStyle(child).height, 10) || 0), 0);
    this._setBarTop(this._limit((offset / this._panel.scrollHeight) * this._panel.offsetHeight));
    this._panel.scrollTop = offset;
    this.showBar();
    this.hideBar();
    this.onScroll.emit({ percent: this._percent(offset), y: index - this._lastIndex });
    this._lastIndex = index;
  }

  ngAfterViewInit(): void {
    if (!isPlatformBrowser(this._platform)) return;
    this._build();
    this._listen();
    this.getBarHeight();
    if (this.options.alwaysVisible) this.showBar();
  }

  ngOnDestroy(): void {
    clearTimeout(this._fadeOut);
    // The window outlives the panel, so these listeners have to be removed by hand.
    wheelEvents.forEach((name) => window.removeEventListener(name, this.onWheel));
    this._stopDragging();
    this._wrapper?.remove();
  }

  /**
   * The option `height` takes effect only here. With "auto" both elements first take their natural
   * height, which is then fixed in pixels; any other value becomes a maximum.
   */
  refresh(): void {
    this.getBarHeight();
    const { height } = this.options;
    const elements = [this._panel.parentElement, this._panel].filter((element) => !!element);
    if (height === 'auto') {
      elements.forEach((element) => this._renderer.setStyle(element, 'height', 'auto'));
      const length = `${elements[0].clientHeight}px`;
      elements.forEach((element) => this._renderer.setStyle(element, 'height', length));
    } else if (height) {
      elements.forEach((element) => this._renderer.setStyle(element, 'max-height', height));
    }
  }

  /**
   * The bar takes the same share of the panel as the panel does of its content: 300px showing
   * 1200px gives 75px. If the result equals the panel's height, there is nothing to scroll and the
   * bar is hidden.
   */
  getBarHeight(): void {
    const height = this._panel.offsetHeight;
    this._barHeight = Math.max((height / (this._panel.scrollHeight || 1)) * height, minBarHeight);
    this._renderer.setStyle(this._bar, 'height', `${this._barHeight}px`);
    this._renderer.setStyle(this._bar, 'display', this._barHeight === height ? 'none' : 'block');
  }

  /**
   * The meaning of `y` depends on the flags: notches for a wheel, the target offset in pixels for
   * a jump. With neither flag, the offset follows from where the bar stands.
   */
  readonly scrollContent = (y: number, isWheel: boolean, isJump = false): void => {
    if (!this._bar) return;
    this._release = false;
    const { offsetHeight: height, scrollHeight } = this._panel;
    if (isWheel) {
      const top = this._limit(this._barTop + ((y * this.options.wheelStep) / 100) * this._bar.offsetHeight);
      // `_barTop` reads whole pixels, so a downward step of less than one pixel would be lost
      // without rounding up.
      this._setBarTop(y > 0 ? Math.ceil(top) : Math.floor(top));
    }
    // The share of the bar's travel, applied to the hidden part of the content. `|| 0` catches 0 /
    // 0, when the bar fills the panel.
    let offset = (this._barTop / this._maxTop || 0) * (scrollHeight - height);
    if (isJump) {
      offset = y;
      this._setBarTop(this._limit((y / scrollHeight) * height));
    }
    this._panel.scrollTop = offset;
    this.showBar();
    this.hideBar();
    this.onScroll.emit({ percent: this._percent(offset), y, delta: offset });
  };

  readonly showBar = (): void => {
    this.getBarHeight();
    clearTimeout(this._fadeOut);
    // The top lies between 0 and `_maxTop`, so the quotient is whole only at the two ends.
    const atEnd = Number.isInteger(this._barTop / this._maxTop);
    this._release = atEnd && this.options.allowPageScroll;
    // With nothing to scroll, the page gets the wheel even without `allowPageScroll`.
    if (this._barHeight >= this._panel.offsetHeight) {
      this._release = true;
      return;
    }
    this._setOpacity(this.options.opacity, this.options.railOpacity);
  };

  readonly hideBar = (): void => {
    const { alwaysVisible, disableFadeOut } = this.options;
    if (alwaysVisible || (disableFadeOut && this._overPanel) || this._overBar || this._dragging) return;
    // One timer at a time, so the delay counts from the last movement.
    clearTimeout(this._fadeOut);
    this._fadeOut = setTimeout(() => this._setOpacity(0, 0), fadeOutDelay);
  };

  readonly onWheel = (event: WheelNotches): void => {
    if (!this._overPanel) return;
    // A notch down is a `detail` of 3 or a `wheelDelta` of -120; both become 1.
    const units = event.detail ? event.detail / 3 : -(event.wheelDelta ?? 0) / 120;
    const target = event.target ?? event.currentTarget ?? (event as MouseEvent).relatedTarget;
    if (this.hasParentClass(target as Element)) this.scrollContent(units, true);
    // Comes after the scrolling, because `scrollContent` has just decided anew whether the page
    // may move.
    if (!this._release) event.preventDefault();
  };

  readonly attachWheel = (target: Partial<EventTarget>): void => {
    const listener = (target.addEventListener ? target : document) as EventTarget;
    // Browsers may treat wheel listeners on the window as passive, and then `preventDefault` has
    // no effect.
    wheelEvents.forEach((name) => listener.addEventListener(name, this.onWheel, { passive: false }));
  };

  readonly hasParentClass = (element: Element | null): boolean =>
    !!element && (element.classList?.contains(this.options.wrapperClass) || this.hasParentClass(element.parentElement));

  readonly onTouchMove = (event: TouchEvent): void => {
    if (!this._release) event.preventDefault();
    const [touch] = event.touches;
    if (!touch) return;
    // A finger moving up scrolls down: 50px with a `touchScrollStep` of 200 is a quarter of a
    // notch.
    this.scrollContent((this._touchY - touch.pageY) / this.options.touchScrollStep, true);
    this._touchY = touch.pageY;
  };

  readonly railMouseDown = (event: MouseEvent): void => {
    const { top, height } = this._rail!.getBoundingClientRect();
    // Centres the bar on the pointer. `scrollY` turns the rail's place in the window into one on
    // the page, to match `pageY`. A click 120px down a 200px rail with a 40px bar gives 100, and
    // so the offset 500 of 1000.
    const moveTo = event.pageY - (top + window.scrollY) - this._barHeight / 2;
    this._setBarTop(Math.max(moveTo, 0));
    this.scrollContent((this._panel.scrollHeight * moveTo) / height, false, true);
  };

  readonly barMouseDown = (event: MouseEvent): void => {
    this._dragging = true;
    this._setTextSelection('none');
    this._drag = { top: parseFloat(this._bar!.style.top) || 0, pageY: event.pageY };
    // On the document, so that the drag goes on when the pointer leaves the bar.
    document.addEventListener('mousemove', this.barMouseMove);
    document.addEventListener('mouseup', this.barMouseUp);
    event.preventDefault();
  };

  readonly barMouseMove = (event: MouseEvent): void => {
    this._setBarTop(Math.max(this._drag.top + event.pageY - this._drag.pageY, 0));
    const [box] = this._bar!.getClientRects();
    // A step of 0 adds no movement; the wheel branch then only brings the top back into its range.
    if (box) this.scrollContent(0, box.top > 0);
  };

  readonly barMouseUp = (): void => {
    // Has to come first, as `hideBar` does nothing during a drag.
    this._stopDragging();
    this.hideBar();
  };

  /** Rounded to whole pixels. */
  private get _barTop(): number {
    return parseInt(this._bar?.style.top ?? '', 10) || 0;
  }

  private get _maxTop(): number {
    return this._panel.offsetHeight - this._bar!.offsetHeight;
  }

  private _limit(top: number): number {
    return Math.min(Math.max(top, 0), this._maxTop);
  }

  private _setBarTop(top: number): void {
    this._renderer.setStyle(this._bar, 'top', `${top}px`);
  }

  private _percent(offset: number): number {
    return ((offset + this._barHeight) * 100) / this._panel.scrollHeight;
  }

  private _setOpacity(bar: number, rail: number): void {
    this._renderer.setStyle(this._bar, 'opacity', bar);
    this._renderer.setStyle(this._rail, 'opacity', rail);
  }

  private _setTextSelection(value: 'none' | 'initial'): void {
    for (const style of ['user-select', '-webkit-user-select']) document.body.style.setProperty(style, value);
  }

  private _stopDragging(): void {
    // Also runs on destroy, so the body's style is touched only if a drag had changed it.
    if (this._dragging) this._setTextSelection('initial');
    this._dragging = false;
    document.removeEventListener('mousemove', this.barMouseMove);
    document.removeEventListener('mouseup', this.barMouseUp);
  }

  private _build(): void {
    this._wrapper = this._create(this.options.wrapperClass, { position: 'relative', overflow: 'hidden' });
    // The wrapper takes the panel's place before the panel moves into it; afterwards that place
    // would be lost.
    this._renderer.insertBefore(this._renderer.parentNode(this._panel), this._wrapper, this._panel);
    this._renderer.appendChild(this._wrapper, this._panel);
    this._renderer.setStyle(this._panel, 'overflow', 'hidden');

    const strip = { position: 'absolute', top: '0', right: '2px', width: '6px', opacity: '0', 'border-radius': 'var(--radius-round)' };
    const motion = 'opacity var(--motion) var(--ease)';
    this._rail = this._create('slim-scroll-rail', { ...strip, height: '100%', background: 'var(--border-strong)', transition: motion });
    this._bar = this._create('slim-scroll-bar', { ...strip, background: 'var(--text)', transition: motion, 'z-index': '1' });
    this._renderer.appendChild(this._wrapper, this._rail);
    this._renderer.appendChild(this._wrapper, this._bar);
  }

  private _create(className: string, styles: Record<string, string>): HTMLElement {
    const element = this._renderer.createElement('div');
    this._renderer.addClass(element, className);
    Object.entries(styles).forEach(([name, value]) => this._renderer.setStyle(element, name, value));
    return element;
  }

  /** These listeners needn't be removed, as they end with their elements. */
  private _listen(): void {
    const [wrapper, rail, bar] = [this._wrapper!, this._rail!, this._bar!];
    wrapper.addEventListener('mouseenter', () => {
      this._overPanel = true;
      this.showBar();
      this.hideBar();
    });
    wrapper.addEventListener('mouseleave', () => {
      // Cleared before `hideBar`, which would otherwise keep the bar when `disableFadeOut` is set.
      this._overPanel = false;
      this.hideBar();
    });
    bar.addEventListener('mouseenter', () => (this._overBar = true));
    bar.addEventListener('mouseleave', () => (this._overBar = false));
    rail.addEventListener('mousedown', this.railMouseDown);
    bar.addEventListener('mousedown', this.barMouseDown);
    this._panel.addEventListener('touchstart', ({ touches }) => (this._touchY = touches[0]?.pageY ?? 0), { passive: true });
    // Not passive, since `onTouchMove` may have to prevent the page from scrolling.
    this._panel.addEventListener('touchmove', this.onTouchMove, { passive: false });
    this.attachWheel(window);
  }
}
