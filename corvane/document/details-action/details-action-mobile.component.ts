import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, Output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { ClickAnimationDirective } from 'corvane/shared/directives/click-animation.directive';

/** Actions with an icon are shown as small buttons; signing, sending and the like have large ones. */
const icons: Partial<Record<string, Icons>> = {
  copy: Icons.copy,
  correct: Icons.edit,
  create_regular: Icons.regular,
  create_template: Icons.template,
  delete: Icons.bin,
  delete_sign: Icons.close,
  download_offer: Icons.download,
  edit_signed: Icons.edit,
  print: Icons.download,
  print_offer_sign: Icons.download,
  request_cancel: Icons.close,
  show_receipt: Icons.list,
  update: Icons.edit,
};

const repeatTime = 1000;

/** The buttons at the foot of a document or of a form. After a tap they are all disabled for a second. */
@Component({
  selector: 'details-action',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClickAnimationDirective, CustomIconComponent, TranslatePipe],
  templateUrl: './details-action-mobile.component.html',
  styleUrl: './details-action-mobile.component.scss',
})
export class DetailsActionMobileComponent {
  @Input() model?: ButtonViewModel[] | null;
  /** An action whose button is left out, because the page already asks for it. */
  @Input() needless?: string;
  /** An action is running. */
  @Input({ transform: booleanAttribute }) loading = false;
  @Output() readonly toAction = new EventEmitter<string>();

  protected readonly icons = icons;
  protected readonly isTapped = signal(false);

  applyAction({ Action, Disabled }: ButtonViewModel): void {
    if (this.isTapped() || Disabled) return;
    this.isTapped.set(true);
    setTimeout(() => this.isTapped.set(false), repeatTime);
    this.toAction.emit(Action);
  }
}
