/*
 * Joins one account with its counterparty and offers the actions on that pair. Paying and deleting
 * go on to the action service, which gets the counterparty's model and the account together.
 * Copying is done here: the requisites become captioned lines of text for the clipboard.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { ContragentViewModel } from 'corvane/contragent/list/contragent.view-model';
import { ContragentActionTypes } from 'corvane/contragent/contragent-action-types.enum';
import { CorrDirectionModel } from 'corvane/contragent/corr-direction.model';
import { ClipboardService } from 'corvane/core/utils/clipboard.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { AppContragentActionService } from './app-contragent-action.service';

/** One account of a counterparty: the user can pay to it or share its requisites. */
@Component({
  selector: 'contragent-acc-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, ContentMenuComponent, FormatAccountNumberPipe, KeyValueComponent, TranslatePipe],
  templateUrl: './contragent-acc-item.component.html',
  styleUrl: './contragent-acc-item.component.scss',
})
export class ContragentAccItemComponent {
  @Input({ required: true }) account!: CorrDirectionModel;
  @Input({ required: true }) contragent!: ContragentViewModel;

  constructor(
    private readonly _actions: AppContragentActionService,
    private readonly _clipboard: ClipboardService,
    private readonly _translate: TranslateService,
  ) {}

  /**
   * Takes the first correspondent account of the bank. With an empty list it is undefined, and
   * copy() then leaves its row out.
   */
  protected get correspondentAccount(): string | undefined {
    return this.account.CorrBankCorrAccounts[0]?.number;
  }

  /**
   * Asks the action service about the transfer action for this counterparty. The view model must
   * already hold its Model, as the assertion here does not check it.
   */
  protected get canPay(): boolean {
    return this._actions.isOffered(ContragentActionTypes.create_transfer, this.contragent.Model!);
  }

  protected pay(): void {
    this._actions.pay(this.contragent.Model!, this.account);
  }

  protected delete(): void {
    this._actions.deleteAccount(this.contragent.Model!, this.account);
  }

  /** Copies all requisites that a payment needs, one per line. */
  protected copy(): void {
    const { Fullname, Inn, Kpp } = this.contragent;
    const { CorrAccNumber, CorrBankBik, BankName } = this.account;
    // The captions are translation keys, and the order of the rows is the order of the copied
    // lines.
    const rows = [
      ['Получатель', Fullname],
      ['ИНН', Inn],
      ['КПП', Kpp],
      ['Расчетный счет', CorrAccNumber],
      ['Банк', BankName],
      ['БИК Банка', CorrBankBik],
      ['Корр. счёт', this.correspondentAccount],
    ];
    // Rows without a value are dropped, and so is '0', which stands for no value: an individual
    // saved with Kpp '0' gets no 'КПП' line.
    const lines = rows
      .filter(([, value]) => value && value !== '0')
      .map(([caption, value]) => `${this._translate.instant(caption!)}: ${value}`);
    this._clipboard.copyToClipboard(lines.join('\n'));
  }
}
