import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The "?" that explains something. Whoever places it shows the explanation. */
@Component({
  selector: 'hint-mark',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    <button
      type="button"
      class="hint"
      [attr.aria-label]="'Подсказка' | translate"
      [attr.aria-expanded]="shown"
      (click)="toggle.emit(); $event.stopPropagation()"
      (pointerenter)="onPointer($event, true)"
      (pointerleave)="onPointer($event, false)"
    >
      <span class="hint__badge">?</span>
    </button>
  `,
  styleUrl: './hint.scss',
})
export class HintMarkComponent {
  /** For an explanation that unfolds beside the mark. */
  @Input() shown?: boolean;
  @Output() readonly toggle = new EventEmitter<void>();
  /** A mouse comes over the mark and leaves it; a finger can only tap. */
  @Output() readonly hover = new EventEmitter<boolean>();

  protected onPointer({ pointerType }: PointerEvent, isOver: boolean): void {
    if (pointerType === 'mouse') this.hover.emit(isOver);
  }
}
