import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { ClickAnimationDirective } from 'corvane/shared/directives/click-animation.directive';

/** What can be done beside the way to the bank is a small button with an icon. */
const icons: Partial<Record<string, Icons>> = {
  copy: Icons.copy,
  create_regular: Icons.regular,
  create_template: Icons.template,
  delete: Icons.bin,
  delete_sign: Icons.close,
  print: Icons.download,
  request_cancel: Icons.close,
  show_receipt: Icons.list,
  update: Icons.edit,
};

const repeatTime = 1000;

/** The buttons at the foot of a document or of a form. One tap is one action, however often the user taps. */
@Component({
  selector: 'details-action',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClickAnimationDirective, CustomIconComponent, TranslatePipe],
  templateUrl: './details-action-mobile.component.html',
  styleUrl: './details-action-mobile.component.scss',
})
export class DetailsActionMobileComponent {
  @Input() model?: ButtonViewModel[] | null;
  /** An action is under way. */
  @Input({ transform: booleanAttribute }) loading = false;
  @Output() readonly toAction = new EventEmitter<string>();

  protected readonly icons = icons;
  private _isTapped = false;

  applyAction({ Action, Disabled }: ButtonViewModel): void {
    if (this._isTapped || Disabled) return;
    this._isTapped = true;
    setTimeout(() => (this._isTapped = false), repeatTime);
    this.toAction.emit(Action);
  }
}
