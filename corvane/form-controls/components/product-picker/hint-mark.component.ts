import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A "?" beside a field that unfolds the hint under it. The control keeps whether the hint is shown. */
@Component({
  selector: 'hint-mark',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    <button
      type="button"
      [attr.aria-label]="'Подсказка' | translate"
      [attr.aria-expanded]="shown"
      (click)="toggle.emit()"
      (pointerenter)="onPointer($event, true)"
      (pointerleave)="onPointer($event, false)"
    >
      <span>?</span>
    </button>
  `,
  styles: `
    button {
      display: grid;
      place-items: center;
      width: var(--touch-target);
      height: var(--touch-target);
      margin: 0 calc(-1 * var(--space-3));
    }

    span {
      display: grid;
      place-items: center;
      width: 20px;
      height: 20px;
      font: var(--font-caption);
      font-weight: 700;
      color: var(--brand);
      background: var(--brand-soft);
      border-radius: var(--radius-round);
    }
  `,
})
export class HintMarkComponent {
  @Input() shown = false;
  @Output() readonly toggle = new EventEmitter<void>();
  /** A mouse comes over the mark and leaves it; a finger can only tap. */
  @Output() readonly hover = new EventEmitter<boolean>();

  protected onPointer({ pointerType }: PointerEvent, isOver: boolean): void {
    if (pointerType === 'mouse') this.hover.emit(isOver);
  }
}
