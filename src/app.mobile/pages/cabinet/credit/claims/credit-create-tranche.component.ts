/*
 * Prepares the form for ordering a tranche of a credit line. The base class calls `load` first,
 * which gathers the line, the accounts, the company and the attachment settings into `_data`, and
 * then `createForm`, which passes that object on. Debt on the line is kept apart in `overdue` for
 * the template.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { toPercent } from 'corvane/core/utils/number.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AttachedFilesComponent } from 'corvane/form-controls/components/file/attached-files.component';
import { FileUploadFormControlComponent } from 'corvane/form-controls/components/file/file-upload-form-control.component';
import { readAttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';
import { CreditContainerService } from 'corvane/products/credits/credit-container.service';
import { CreditModuleOptions } from 'corvane/products/credits/credit-module.options';
import { CreditService } from 'corvane/products/credits/credit.service';
import { CreditOutstandingModel } from 'corvane/products/credits/data/models/credit-outstanding.model';
import { CreditLineDetailsCorporateViewModel } from 'corvane/products/credits/details/credit-line-details-corporate.view-model';
import { CreditCreateTrancheFormViewModel, TrancheFormData } from 'corvane/products/credits/tranche/credit-create-tranche-form.view-model';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { CountUnitsPipe } from 'corvane/shared/pipes/count-units.pipe';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { creditClaimPieces } from './credit-claim-pieces';
import { CreditClaimPage } from './credit-claim.page';

/** Orders a tranche of a credit line. Overdue payments must be made first. */
@Component({
  selector: 'credit-create-tranche',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [...creditClaimPieces, AttachedFilesComponent, CountUnitsPipe, FileUploadFormControlComponent, MoneyComponent],
  templateUrl: './credit-create-tranche.component.html',
})
export class CreditCreateTrancheComponent extends CreditClaimPage<CreditCreateTrancheFormViewModel> {
  /**
   * Worked out anew at each load; undefined means that the line has no debt.
   */
  overdue?: CreditOutstandingModel;

  protected readonly toPercent = toPercent;
  /**
   * Has no initial value: `createForm` relies on `load` having emitted before it.
   */
  private _data!: TrancheFormData;

  constructor(
    private readonly _credits: CreditContainerService,
    private readonly _creditService: CreditService,
    private readonly _user: UserCorporateBaseService,
  ) {
    super();
  }

  /**
   * The four requests run side by side and the result comes once all have completed. If one fails,
   * the whole load fails and the base class shows the error.
   */
  protected load(): Observable<void> {
    return forkJoin([
      this._credits.getLine(this.id),
      this._products.getList(),
      this._user.getOrganization(),
      this._creditService.getAttachmentOptions(DocumentTypes.credit_tranche),
    ]).pipe(
      map(([found, { Accounts }, { ShortName }, settings]) => {
        // Thrown inside `map`, this turns into an error of the stream and reaches the same handler
        // as a failed request. Nothing has been assigned by then.
        if (!found) throw ErrorModel.create('Этого кредита у компании больше нет');
        const line = new CreditLineDetailsCorporateViewModel(found);
        this.overdue = line.OutstandingModel?.HasDebt ? line.OutstandingModel : undefined;
        // Files need both the module option and the bank's setting. With `HiddenAttachment` off
        // and ATTACH/ENABLED equal to 'true', the limits are read; with 'false', or without that
        // setting, `fileLimits` stays undefined.
        const takesFiles =
          !CreditModuleOptions.Instance.HiddenAttachment &&
          settings.some(({ name, value }) => name === 'ATTACH/ENABLED' && value === 'true');
        // Accounts are narrowed to settlement ones that can pay in the currency of the line, so
        // the list may be empty.
        this._data = {
          line,
          accounts: Accounts.filter((account) => account.isSettlement && account.canPay(line.Balance.Currency)),
          companyName: ShortName,
          fileLimits: takesFiles ? readAttachmentLimits(settings) : undefined,
        };
      }),
    );
  }

  protected createForm(): CreditCreateTrancheFormViewModel {
    return new CreditCreateTrancheFormViewModel(this._data);
  }
}
