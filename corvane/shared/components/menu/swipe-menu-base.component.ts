import { AfterViewChecked, Directive, ElementRef, EventEmitter, Input, NgZone, OnDestroy, Output, ViewChild } from '@angular/core';

type Pointer = MouseEvent | TouchEvent;

const exponent = 1.675;
/** In pixels. A finger that has moved this far up or down scrolls the page instead. */
const verticalDistance = 10;
/** A shorter move, as a share of the item's width, doesn't turn the menu. */
const shortestStep = 0.2;

/**
 * After each step the elements are rearranged, so that the active one is in slot 1 and its neighbours in 0 and 2. So a row of any length
 * moves by only one slot.
 */
@Directive()
export abstract class SwipeMenuBaseComponent implements AfterViewChecked, OnDestroy {
  /** After how many seconds the menu turns by itself. */
  @Input() time = 15;
  @Output() readonly activeItem = new EventEmitter<number>();

  @ViewChild('row', { static: true }) row!: ElementRef<HTMLElement>;

  /** The number of frames for moving by a whole item. */
  nf = 30;
  n = 0;
  i = 1;
  w = 0;
  x0: number | null = null;
  y0: number | null = null;
  locked = false;
  ini = 1;
  fin = 1;
  anf = 0;
  anim = false;
  reverse = false;
  iterations = 1;

  protected _dragX = false;
  protected _dragY = false;
  protected _activeItem = 0;

  private _frame = 0;
  private _timer?: ReturnType<typeof setInterval>;
  /** During a jump over several items `_activeItem` already has its final value. */
  private _isJump = false;

  constructor(private readonly _zone: NgZone) {}

  ngAfterViewChecked(): void {
    if (!this.n && this.row.nativeElement.childElementCount > 1) this.initSwipe();
  }

  ngOnDestroy(): void {
    clearInterval(this._timer);
    cancelAnimationFrame(this._frame);
  }

  initSwipe(): void {
    const { nativeElement: row } = this.row;
    this.n = row.childElementCount;
    if (this.n < 2) return;

    this._measure();
    row.style.setProperty('--n', String(this.n === 2 ? 3 : this.n));
    if (this.n === 2) this._putCopy();
    else row.prepend(row.lastElementChild as Element);
    this._show(1);
    // Runs outside Angular's zone, as moves and frames change nothing in a template.
    this._zone.runOutsideAngular(() => {
      this._restartTimer();
      this._listen(row);
    });
  }

  toggleToItem(index: number): void {
    if (index === this._activeItem || this.anim || this.n < 2) return;
    this.reverse = this._activeItem > index;
    this.iterations = Math.abs(this._activeItem - index);
    this._activeItem = index;
    this._isJump = true;
    this._zone.runOutsideAngular(() => {
      this._restartTimer();
      this._step(this.iterations === 1 ? 32 : 8);
    });
  }

  private _listen(row: HTMLElement): void {
    const listen = (types: string[], handler: (event: Pointer) => void) => {
      const listener = (event: Event) => {
        if (!this.anim) handler(event as Pointer);
      };
      for (const type of types) row.addEventListener(type, listener, { passive: false });
    };
    listen(['mousedown', 'touchstart'], (event) => this._press(event));
    listen(['mousemove', 'touchmove'], (event) => this._drag(event));
    listen(['mouseup', 'mouseleave', 'touchend', 'touchcancel'], (event) => this._release(event));
  }

  private _press(event: Pointer): void {
    const { clientX, clientY } = getPoint(event);
    this._measure();
    this.x0 = clientX;
    this.y0 = clientY;
    this.locked = true;
  }

  private _drag(event: Pointer): void {
    if (!this.locked || this.x0 === null || this.y0 === null) return;
    const { clientX, clientY } = getPoint(event);
    if (!this._dragX && (this._dragY || Math.abs(clientY - this.y0) >= verticalDistance)) {
      this._dragY = true;
      return;
    }
    const share = this._getShare(clientX - this.x0);
    if (!share) return;
    this._dragX = true;
    if (event.cancelable) event.preventDefault();
    this._show(this.i - share);
  }

  private _release(event: Pointer): void {
    if (!this.locked || this.x0 === null) return;
    const share = this._getShare(getPoint(event).clientX - this.x0);
    const isVertical = this._dragY;
    this.x0 = null;
    this.locked = this._dragX = this._dragY = false;
    if (isVertical || !share) {
      this._show(1);
      return;
    }

    const next = this.i - Math.sign(share);
    let distance = Math.abs(share);
    this.ini = this.i - share;
    if (this.n === 2 || (distance > shortestStep && next >= 0 && next < this.n)) {
      this.i = next;
      distance = 1 - distance;
    }
    this.fin = this.i;
    this._restartTimer();
    this._animate(Math.max(1, Math.round(distance * this.nf)));
  }

  private _measure(): void {
    this.w = this.row.nativeElement.parentElement?.clientWidth || this.w;
  }

  /** The distance as a share of the item's width; positive to the right. */
  private _getShare(distance: number): number {
    return this.w ? Number((distance / this.w).toFixed(2)) : 0;
  }

  private _restartTimer(): void {
    clearInterval(this._timer);
    this._timer = setInterval(() => {
      if (this.anim || this.locked) return;
      this.reverse = false;
      this._step(this.nf);
    }, this.time * 1000);
  }

  private _step(frames: number): void {
    this.ini = 1;
    this.fin = this.reverse ? 0 : 2;
    this._animate(frames);
  }

  private _animate(frames: number): void {
    this.anf = frames;
    this.anim = true;
    let frame = 0;
    const draw = () => {
      const progress = 1 - (1 - frame / frames) ** exponent;
      this._show(this.ini + (this.fin - this.ini) * progress);
      if (frame++ < frames) this._frame = requestAnimationFrame(draw);
      else this._finish();
    };
    draw();
  }

  private _finish(): void {
    this.anim = false;
    if (this.fin === 1) return;

    if (!this._isJump) {
      this.reverse = this.fin < 1;
      this._activeItem = (this._activeItem + (this.reverse ? -1 : 1) + this.n) % this.n;
    }
    this._zone.run(() => this.activeItem.emit(this._activeItem));
    this._rearrange();
    this.i = 1;
    this._show(1);

    if (this._isJump && --this.iterations > 0) this._step(this.anf);
    else this._isJump = false;
  }

  private _rearrange(): void {
    const { nativeElement: row } = this.row;
    if (this.n === 2) {
      row.firstElementChild?.remove();
      row.append(row.firstElementChild as Element);
      this._putCopy();
    } else if (this.reverse) {
      row.prepend(row.lastElementChild as Element);
    } else {
      row.append(row.firstElementChild as Element);
    }
  }

  /** With only two items a copy fills the third slot. It can't be tapped, so it never gets into the visible slot. */
  private _putCopy(): void {
    const { nativeElement: row } = this.row;
    const copy = row.lastElementChild?.cloneNode(true) as HTMLElement;
    copy.inert = true;
    row.prepend(copy);
  }

  private _show(position: number): void {
    this.row.nativeElement.style.setProperty('--i', String(position));
  }
}

function getPoint(event: Pointer): MouseEvent | Touch {
  return 'changedTouches' in event ? event.changedTouches[0] : event;
}
