import { ChangeDetectionStrategy, Component, ElementRef, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CurrencyControlModuleOptions } from 'corvane/currency-control/options/currency-control-module.options';
import { CaptionViewModel } from 'corvane/mail/caption.view-model';
import { isNonresAggreg } from 'corvane/mail/is-nonres-aggreg';
import { MailActions, MessagesTypes } from 'corvane/mail/mail.enums';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';

/** A letter in a list, with its actions. The list carries them out. */
@Component({
  selector: 'mail-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, StatusComponent, TranslatePipe],
  templateUrl: './mail-item-mobile.component.html',
  styleUrl: './mail-item-mobile.component.scss',
})
export class MailItemMobileComponent {
  @Input({ required: true }) mail!: CaptionViewModel;
  /** The box that the list shows. Without it the letter can only be opened. */
  @Input() mailSegmentType?: MessagesTypes;
  @Output() readonly action = new EventEmitter<MailActions>();

  protected readonly actions = MailActions;
  protected readonly icons: Partial<Record<string, Icons>> = {
    [MailActions.end]: Icons.eye_opened,
    [MailActions.answer]: Icons.mail,
    [MailActions.sign_and_send]: Icons.share,
    [MailActions.sign_on_client]: Icons.edit,
    [MailActions.delete]: Icons.bin,
  };

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  /** The form of a letter about an aggregator belongs to currency control, which the bank may have switched off. */
  private get _hasForm(): boolean {
    return CurrencyControlModuleOptions.Instance.Enabled !== false || !isNonresAggreg(this.mail.Message);
  }

  /** Opens an unsigned letter in its form. */
  selectAction(action: string): void {
    this._element.nativeElement.scrollIntoView?.({ block: 'nearest', inline: 'center' });
    this.action.emit(action === MailActions.view && this.mail.IsDraft && this._hasForm ? MailActions.update : (action as MailActions));
  }
}
