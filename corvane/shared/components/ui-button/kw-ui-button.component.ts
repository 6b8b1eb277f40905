import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, input, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IconComponent } from 'corvane/shared/components/icon/icon.component';
import { ButtonViewModel } from './button.view-model';

const types = ['primary', 'secondary', 'tertiary', 'plain', 'inversion', 'link'];
const sizes = ['m', 's', 'xs'];

/** The button of all forms and modals. Other style sheets use its `ui-btn-` classes. */
@Component({
  selector: 'kw-ui-button',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IconComponent, TranslatePipe],
  templateUrl: './kw-ui-button.component.html',
  styleUrl: './kw-ui-button.component.scss',
  host: { '[class.full-size]': 'fullSize' },
})
export class KwUiButtonComponent {
  readonly model = input<ButtonViewModel | null>();
  /** primary, secondary, tertiary (outlined), plain, inversion (on a coloured ground) or link. */
  @Input() type?: string = 'primary';
  /** m, s or xs. */
  @Input() size?: string = 'm';
  @Input({ transform: booleanAttribute }) enabled = true;
  @Input({ transform: booleanAttribute }) loading = false;
  /** The side of the icon: right or left. */
  @Input() withIcon?: string;
  @Input() cssClass?: string;
  @Input() styleClass?: string;
  @Input({ transform: booleanAttribute }) fullSize = false;
  @Input() desktopIcon?: string;
  @Input() corvaneIcon?: string;
  @Input() iconWidth?: string;
  @Input() iconHeight?: string;
  /** Emits the model's action, or the click event when there is no model. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- pages hand it on to handlers of their own actions
  @Output() readonly onClick = new EventEmitter<any>();

  get isEnabled(): boolean {
    return this.enabled && !this.model()?.Disabled;
  }

  get buttonClass(): string {
    const position = this.withIcon ? `with-icon_${this._position}` : '';
    return [`ui-btn-${this._type}`, `ui-btn-${this._look}`, position, this.cssClass, this.styleClass].filter(Boolean).join(' ');
  }

  get iconClass(): string {
    return `ui-btn-icon-position_${this._position} ui-btn-icon-${this._look}`;
  }

  click(event: Event): void {
    if (!this.isEnabled || this.loading) return;
    const model = this.model();
    this.onClick.emit(model ? model.Action : event);
  }

  private get _type(): string {
    return types.find((type) => type === this.type) ?? 'primary';
  }

  private get _look(): string {
    return `${this._type}_${sizes.find((size) => size === this.size) ?? 'm'}`;
  }

  private get _position(): string {
    return this.withIcon === 'right' ? 'right' : 'left';
  }
}
