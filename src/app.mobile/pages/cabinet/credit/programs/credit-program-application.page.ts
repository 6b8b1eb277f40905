/*
 * Loads a credit programme together with the applicant's details and builds the form that fits the
 * programme's type. The load method stores the programme, the flag for the newer express form and
 * the prefilled data in fields, and createForm reads them, so loading has to come first. The
 * template then picks the form component by the class of the finished model. Express programmes
 * have two layouts for one model class, and the flag chooses between them.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { forkJoin, map, Observable, of, switchMap } from 'rxjs';

import { AtmCorporateService } from 'corvane/atm/atm-corporate.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ProductPreviewComponent } from 'corvane/mobile/product-preview/product-preview.component';
import { CreditCorporateService } from 'corvane/products/credits/credit-corporate.service';
import { CreditCreateTypes } from 'corvane/products/credits/enums/credit-create-types.enum';
import { CreditExpressFormViewModel, ExpressFormData } from 'corvane/products/credits/express/credit-express-form.view-model';
import { BankExpressGuaranteeFormViewModel } from 'corvane/products/credits/guarantee/bank-express-guarantee-form.view-model';
import { CreditCreateFormViewModel, ProgramFormViewModel } from 'corvane/products/credits/programs/credit-create-form.view-model';
import { CreditProgramCorporateModel } from 'corvane/products/credits/programs/credit-program-corporate.model';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { CreditClaimPage } from '../claims/credit-claim.page';
import { CreditCreateFormComponent } from './credit-create-form.component';
import { CreditExpressFormComponent } from './credit-express-form.component';
import { CreditExpressNkkFormComponent } from './credit-express-nkk-form.component';
import { GuaranteeExpressFormComponent } from './guarantee-express-form.component';

/**
 * Sent to the office directory as a filter value, not shown on the screen: two service names
 * joined by a comma with no space.
 */
const branchServices = 'Расчетно-кассовое обслуживание,Расчетные счета'; // untranslated

/** Applies for one of the bank's credit programmes. Each kind of programme has its own form. */
@Component({
  selector: 'credit-program-application',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CreditCreateFormComponent,
    CreditExpressFormComponent,
    CreditExpressNkkFormComponent,
    FormPageComponent,
    GuaranteeExpressFormComponent,
    ProductPreviewComponent,
  ],
  template: `
    <app-form-page [title]="pageTitle" [page]="this">
      @if (Model; as form) {
        @if (!isExpressCreditNkk) {
          <app-product-preview [product]="form.Info.Type" [imageSrc]="form.Info.ImageSrc">{{ form.Info.Caption }}</app-product-preview>
        }
        @if (asExpress(form); as express) {
          @if (isExpressCreditNkk) {
            <app-credit-express-nkk-form [model]="express" />
          } @else {
            <app-credit-express-form [model]="express" />
          }
        } @else if (asGuarantee(form); as guarantee) {
          <app-guarantee-express-form [model]="guarantee" />
        } @else {
          <app-credit-create-form [model]="form" />
        }
      }
    </app-form-page>
  `,
})
export class CreditProgramApplicationPage extends CreditClaimPage<ProgramFormViewModel> {
  override readonly steps = 1;
  /**
   * Chooses between the two express layouts. It also hides the product preview, which the newer
   * layout does without.
   */
  isExpressCreditNkk = false;

  /**
   * Unset until load succeeds, in spite of the non-null mark, so code that can run earlier has to
   * allow for undefined.
   */
  private _program!: CreditProgramCorporateModel;
  private _data: ExpressFormData = { offices: [] };

  constructor(
    private readonly _credits: CreditCorporateService,
    private readonly _user: UserCorporateBaseService,
    private readonly _atms: AtmCorporateService,
  ) {
    super();
  }

  get pageTitle(): string {
    // The title is read before the programme is there, hence the optional access. A guarantee
    // therefore starts with the credit title and changes once load has stored the programme.
    return this._program?.Type === CreditCreateTypes.GUARANTEE ? 'Банковская гарантия' : 'Заявка на кредит';
  }

  protected load(): Observable<void> {
    // Feeds forkJoin directly and also decides in offices$ whether the directory is asked. A
    // missing programme gives an empty office list there, so the flow still reaches the check
    // below that reports it.
    const program$ = this._credits.getProgramById(this.id);
    // Only the express form asks for an office; the others don't wait for the directory.
    const offices$ = program$.pipe(
      switchMap((program) =>
        program?.Type === CreditCreateTypes.EXPRESS ? this._atms.getAtm({ abs: 1, officeService: branchServices }) : of([]),
      ),
    );
    // Waits until all six sources complete and then emits once with their last values. One failing
    // source fails the whole load, and one that completes without a value would leave the page
    // without data. That is why the branch without offices uses of([]), which does emit.
    return forkJoin([
      program$,
      this._credits.getCreditExpressNKKParams(),
      this._user.getOrganization(),
      this._user.getEmployee(),
      this._user.getActiveCompany(),
      offices$,
    ]).pipe(
      map(([program, isNew, { BranchCodeRef, EmailRKO, ExtCorporateRef, Phone, PhoneRKO }, { FullName }, company, offices]) => {
        // Thrown inside map, so it reaches the subscriber as an error of the load. The fields
        // below stay untouched.
        if (!program) throw ErrorModel.create('Банк больше не принимает заявки по этой программе');
        this._program = program;
        // Both conditions are needed: with isNew true, a guarantee still gives false and keeps its
        // preview.
        this.isExpressCreditNkk = isNew && program.Type === CreditCreateTypes.EXPRESS;
        // The phone falls back to Phone when PhoneRKO is missing or empty; the email has no such
        // fallback. Without an active company signCode is undefined.
        this._data = {
          fio: FullName,
          phone: PhoneRKO || Phone,
          email: EmailRKO,
          subjectId: ExtCorporateRef,
          signCode: company?.SignCode,
          offices,
          officeCode: BranchCodeRef,
        };
      }),
    );
  }

  /**
   * Needs the fields set by load, as it reads the programme's type without a check. Types other
   * than express and guarantee get the plain form. The casts to never let the compiler accept
   * three classes under one return type, so it doesn't check that they fit.
   */
  protected createForm(): ProgramFormViewModel {
    switch (this._program.Type) {
      case CreditCreateTypes.EXPRESS:
        return new CreditExpressFormViewModel(this._program, this.isExpressCreditNkk, this._data) as never;
      case CreditCreateTypes.GUARANTEE:
        return new BankExpressGuaranteeFormViewModel(this._program, this._data) as never;
      default:
        return new CreditCreateFormViewModel(this._program) as never;
    }
  }

  /**
   * Gives the template back the type that createForm hid. The result is either the same object or
   * undefined, so it serves as the condition and as the typed model at once.
   */
  protected asExpress(form: unknown): CreditExpressFormViewModel | undefined {
    return form instanceof CreditExpressFormViewModel ? form : undefined;
  }

  protected asGuarantee(form: unknown): BankExpressGuaranteeFormViewModel | undefined {
    return form instanceof BankExpressGuaranteeFormViewModel ? form : undefined;
  }
}
