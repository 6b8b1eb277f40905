import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The "?" for an explanation. The surrounding component shows the explanation itself. */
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
  /** For an explanation that opens beside the mark: whether it is open. */
  @Input() shown?: boolean;
  @Output() readonly toggle = new EventEmitter<void>();
  /** Emits when a mouse moves over the mark or leaves it. On a touch screen there is only `toggle`. */
  @Output() readonly hover = new EventEmitter<boolean>();

  protected onPointer({ pointerType }: PointerEvent, isOver: boolean): void {
    if (pointerType === 'mouse') this.hover.emit(isOver);
  }
}
