import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { getFadeInAnimation } from 'corvane/shared/animations/animations';

/** A "?" that unfolds the hint as a text beside it. The control keeps whether it is shown. */
@Component({
  selector: 'hint-text',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  animations: [getFadeInAnimation()],
  template: `
    @if (hint) {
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
      @if (shown) {
        <p role="status" @fadeInOut>{{ hint }}</p>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: flex-start;
    }

    button {
      display: grid;
      flex: none;
      place-items: center;
      width: var(--touch-target);
      height: var(--touch-target);
      margin-left: calc(-1 * var(--space-3));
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

    p {
      padding-block: var(--space-3);
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class HintTextComponent {
  @Input() hint = '';
  @Input() shown = false;
  @Output() readonly toggle = new EventEmitter<void>();
  /** A mouse comes over the mark and leaves it; a finger can only tap. */
  @Output() readonly hover = new EventEmitter<boolean>();

  protected onPointer({ pointerType }: PointerEvent, isOver: boolean): void {
    if (pointerType === 'mouse') this.hover.emit(isOver);
  }
}
