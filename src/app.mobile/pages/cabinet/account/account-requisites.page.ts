/*
 * Shows the requisites of an account together with the organization's data, and passes them on as
 * text through the share sheet or the clipboard. The account's view model is built at once and the
 * user's after the organization is read; the template waits for both, so the buttons appear only
 * then. Each button asks the info component for the bank details through handOn, and _getText
 * joins these with the account and the organization.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable } from 'rxjs';

import { BankInternationalDetails } from 'corvane/contragent/bank-details.dto';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ClipboardService } from 'corvane/core/utils/clipboard.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { SharingService } from 'corvane/mobile/file-share/native/sharing.service';
import { getAccountRequisites } from 'corvane/products/accounts/account-requisites';
import { AccountInfoComponent } from 'corvane/products/accounts/components/account-info.component';
import { AccountDetailsViewModel } from 'corvane/products/accounts/view-models/account-details.view-model';
import { AccountUserInfoViewModel } from 'corvane/products/accounts/view-models/account-user-info.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { AccountAreaPage } from './account-area.page';

/** The requisites for payments to an account, to read, copy or share. */
@Component({
  selector: 'account-requisites',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AccountInfoComponent, ContainerWithShadowComponent, CustomButtonComponent, PageComponent, TranslatePipe],
  template: `
    <app-page
      title="Реквизиты"
      failedText="Не удалось получить данные организации"
      [urlBack]="'/cabinet/account/' + accountId"
      [of]="reading"
    >
      @if (Product && User) {
        <app-container-with-shadow><account-info #info [model]="Product" [user]="User" /></app-container-with-shadow>
        <div class="buttons">
          <app-custom-button [loading]="info.isAwaited" (click)="share(info)">{{ 'Поделиться' | translate }}</app-custom-button>
          <app-custom-button type="secondary" [loading]="info.isAwaited" (click)="copy(info)">{{
            'Копировать' | translate
          }}</app-custom-button>
        </div>
      }
    </app-page>
  `,
  styles: `
    .buttons {
      display: grid;
      gap: var(--space-3);
      margin-top: var(--space-4);
    }
  `,
})
export class AccountRequisitesPage extends AccountAreaPage {
  Product?: AccountDetailsViewModel;
  User?: AccountUserInfoViewModel;

  /**
   * Kept beside User because the text is built from the organization itself, while the template
   * shows its view model.
   */
  private _organization?: OrganizationInfoModel;

  constructor(
    private readonly _user: UserCorporateBaseService,
    private readonly _modals: IModalService,
    private readonly _sharing: SharingService,
    private readonly _clipboard: ClipboardService,
  ) {
    super();
  }

  share(info: AccountInfoComponent): void {
    // The bank details arrive as the argument of this callback, so the text can't be built before
    // it runs.
    info.handOn((bank) => {
      this._sharing.shareText(this._getText(info, bank)).subscribe({ error: () => this._modals.showError('Не удалось') });
    });
  }

  copy(info: AccountInfoComponent): void {
    // Wraps the callback in an observable, so that the clipboard service can be given a text that
    // isn't known yet. handOn runs on subscription, not on this line, and once for each
    // subscriber. The observable emits without completing, so its reader has to act on the value
    // and not wait for the end.
    const text = new Observable<string>((listener) => info.handOn((bank) => listener.next(this._getText(info, bank))));
    void this._clipboard.copyWhenKnown(text);
  }

  protected override show(account: AccountModel): Observable<void> {
    // Set before the organization is read. On the first visit the block still stays hidden, as it
    // also needs User.
    this.Product = new AccountDetailsViewModel(account);
    return this._user.getOrganization().pipe(
      map((organization) => {
        // Both fields are filled inside the stream, so nothing changes until the returned
        // observable is subscribed to. Its subscriber gets no data, only the signal that the
        // organization has been read.
        this._organization = organization;
        this.User = new AccountUserInfoViewModel(organization);
      }),
    );
  }

  /**
   * Takes the account from the info component that is on screen, so the text describes the same
   * account that the user sees. The bank details are optional and are passed on as they came.
   */
  private _getText({ model }: AccountInfoComponent, bank?: BankInternationalDetails | null): string {
    return getAccountRequisites(model.Model, this._organization, bank);
  }
}
