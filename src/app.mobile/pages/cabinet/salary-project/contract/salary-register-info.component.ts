/*
 * Shows one register and lets the user act on it, edit it, pay for it or download its files. The
 * base class gets the record from find, which reads the register by the type and id in the address
 * and, once it has left its author, adds the employees' statuses. From that record show derives
 * the buttons and the payment's identity. Every download goes through _hand, which keeps the one
 * flag they share.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, finalize, map, Observable, of, switchMap } from 'rxjs';

import { ClaimsService } from 'corvane/claims/claims.service';
import { LocalStorageService } from 'corvane/core/storage/local-storage.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DetailsActionMobileComponent } from 'corvane/document/details-action/details-action-mobile.component';
import { isAtWork, isWithAuthor } from 'corvane/document/core/document-statuses';
import { getSubject } from 'corvane/document/awaited-claims.service';
import type { Subject } from 'corvane/document/kinds/signing-terms';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { SalaryProjectPaymentModel } from 'corvane/salary-project/data/salary-project-payment.model';
import { SalaryProjectRegisterModel } from 'corvane/salary-project/data/salary-project-register.model';
import { SalaryProjectModuleOptions } from 'corvane/salary-project/options/salary-project-module.options';
import { SalaryProjectDownloadResponseFormViewModel } from 'corvane/salary-project/registers/download-response-form.view-model';
import { SalaryProjectHistoryItemFullViewModel } from 'corvane/salary-project/registers/salary-project-history-item.view-model';
import { SalaryProjectActionService } from 'corvane/salary-project/salary-project-action.service';
import { SalaryProjectService } from 'corvane/salary-project/salary-project.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { RoutingState } from 'corvane/core/application/back/routing-state';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { getClaimButtons } from 'src/app.mobile/custom.module/claims/claim-buttons';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { DocumentActionService } from 'src/app.mobile/custom.module/document/details/document-action.service';
import { getRouteToDocument } from 'src/app.mobile/custom.module/document/get-route-to-document';
import { SalaryRegisterLinesComponent } from 'src/app.mobile/custom.module/salary-project/salary-register-lines.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { RecordPage } from 'src/app.mobile/shared/record.page';
import { PaymentOrderContainerService } from 'src/app.mobile/pages/cabinet/operations/payment-order-container.service';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { IfOfferedDirective } from 'src/app.mobile/pages/cabinet/payments/if-offered.directive';

/** These actions are shown among the register's files. */
const shownApart: string[] = [DocumentActions.print, DocumentActions.update];

/** One register with its employees and actions. */
@Component({
  selector: 'salary-register-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomModalComponent,
    DetailsActionMobileComponent,
    IfOfferedDirective,
    PageComponent,
    MoneyComponent,
    RadioButtonFormControlMobileComponent,
    SalaryRegisterLinesComponent,
    StatusComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  templateUrl: './salary-register-info.component.html',
  styles: `
    h2 {
      overflow-wrap: anywhere;
    }

    .summary,
    .files {
      display: grid;
      gap: var(--space-2);
    }

    .summary {
      justify-items: start;
    }

    .answer {
      display: grid;
      gap: var(--space-4);
    }
  `,
})
export class SalaryRegisterInfoComponent extends RecordPage<SalaryProjectHistoryItemFullViewModel> {
  buttons: ButtonViewModel[] = [];
  /**
   * Shared by the register, the report and the bank's answer, so it doesn't tell which of them is
   * being downloaded.
   */
  isDownloading = false;
  /** The form in which the user chooses the kind of the bank's answer. */
  answerForm?: SalaryProjectDownloadResponseFormViewModel;

  /**
   * An array because the template may need to pass a list of document types; here it holds the
   * payment order alone.
   */
  protected readonly payments = [DocumentTypes.doc_platpor];
  /** Identifies the payment for this register, so that no second one is made while the first waits for its signatures. */
  protected payment?: Subject;

  constructor(
    private readonly _router: Router,
    private readonly _claims: ClaimsService,
    private readonly _service: SalaryProjectService,
    private readonly _actions: SalaryProjectActionService,
    private readonly _documentActions: DocumentActionService,
    private readonly _payments: PaymentOrderContainerService,
    private readonly _storage: LocalStorageService,
    private readonly _routing: RoutingState,
  ) {
    super();
  }

  /**
   * Asks the service instead of keeping a flag here, so the answer concerns this record's model
   * and not just any action.
   */
  get isActing(): boolean {
    return this._documentActions.isRunning(this.record?.Model);
  }

  /**
   * Relies on the actions listed in the record itself. Without a record the result is false.
   */
  get canEdit(): boolean {
    return Boolean(this.record?.Model.Actions.includes(DocumentActions.update));
  }

  /** The bank answers only registers that it has received. */
  get hasAnswer(): boolean {
    return !isWithAuthor(this.record?.Model.Status.Status);
  }

  protected toAction(register: SalaryProjectHistoryItemFullViewModel, action: string): void {
    const { clientId, DocModule, DocType, Id } = register.Model;
    // For a register titled "Salary" with the number 15 this gives "Salary № 15".
    const Description = `${register.StateModel?.Title} № ${register.Model.DocNumber}`;
    // A new object is built, so the description isn't written into the register's own model.
    const document = Object.assign({ clientId, DocModule, DocType, Id, Model: register.Model }, { Description });
    // The callback leads back from this page; the service receives it along with the action and
    // decides when to call it.
    this._documentActions.toAction(document, action, () => this._routing.toBack());
  }

  protected edit({ Model }: SalaryProjectHistoryItemFullViewModel): void {
    const form = getRouteToDocument(Model, false, 'update', Model.Id);
    // A register for which no form is found leaves the user on this page.
    if (form) void this._router.navigate(form);
  }

  /** Opens the payment form with the order that the bank has prepared for the register. */
  protected pay({ Model }: SalaryProjectHistoryItemFullViewModel): void {
    // Not every register has a prepared order, and without one there is nothing to fill the form
    // with.
    if (!Model.PaymentInfo) return;
    // The order is handed over through the container before the navigation, because the address of
    // the payment form says nothing about it.
    this._payments.setDocumentModel(SalaryProjectPaymentModel.fromDto(Model.PaymentInfo).createDocumentModel(this._storage));
    void this._router.navigateByUrl(pageAddresses.paymentToCompany);
  }

  protected download({ Model }: SalaryProjectHistoryItemFullViewModel, format: 'pdf' | 'xlsx'): void {
    this._hand(this._actions.downloadRegister(Model, format));
  }

  protected downloadReport({ Model }: SalaryProjectHistoryItemFullViewModel): void {
    this._hand(this._actions.downloadReport(Model));
  }

  protected downloadAnswer({ Model }: SalaryProjectHistoryItemFullViewModel, form: SalaryProjectDownloadResponseFormViewModel): void {
    // Closes the question before the download begins. The form itself is still at hand as an
    // argument, so its withErrors can be read afterwards.
    this.answerForm = undefined;
    this._hand(this._actions.downloadResponse(Model, form.withErrors));
  }

  /**
   * Each question gets a new form, so a choice made earlier isn't carried over.
   */
  protected askForAnswer(): void {
    this.answerForm = new SalaryProjectDownloadResponseFormViewModel();
  }

  protected override show({ Model }: SalaryProjectHistoryItemFullViewModel): void {
    // Without PaymentInfo there is no identity to compute. With it, the subject comes from the
    // same order that pay puts into the form, which lets a waiting payment be recognised as the
    // one for this register.
    this.payment = Model.PaymentInfo && getSubject(SalaryProjectPaymentModel.fromDto(Model.PaymentInfo).toPayment());
    // Printing and editing are left out, or they would appear twice: among these buttons and among
    // the files.
    this.buttons = getClaimButtons(Model, true).filter(({ Action }) => !shownApart.includes(Action));
  }

  /**
   * Judges by the status alone, whatever the statuses of the single employees are.
   */
  protected override isUnderWay({ Model }: SalaryProjectHistoryItemFullViewModel): boolean {
    return isAtWork(Model.Status.Status);
  }

  private _hand(file: Observable<unknown>): void {
    // Sets the flag before subscribing, since a file that is ready at once would otherwise clear
    // it first and leave it set for good.
    this.isDownloading = true;
    // finalize clears the flag on success and on failure alike. The empty error handler is needed
    // because RxJS reports an error without a handler as an uncaught one.
    file.pipe(finalize(() => (this.isDownloading = false))).subscribe({ error: () => undefined });
  }

  /**
   * Builds the record in steps that depend on each other: the model is filled first, its State
   * then selects the StateModel, and only then can that StateModel be given the model. Both ways
   * out set Loading to false.
   */
  protected find(): Observable<SalaryProjectHistoryItemFullViewModel> {
    const { docId, docType } = this._route.snapshot.params;
    return this._claims.getClaim(DocumentIdentity.fromDto({ docModule: DocumentModules.rozuvoz, docType, id: docId })).pipe(
      switchMap((model) => {
        const register = new SalaryProjectHistoryItemFullViewModel();
        register.fromModel(model as SalaryProjectRegisterModel);
        register.switchState(register.Model.State);
        register.StateModel?.setType?.(register.Model);
        // A register still with its author has no statuses from the bank to ask for, so it is
        // returned as it is.
        if (!isWithAuthor(register.Model.Status.Status)) return this._withStatuses(register);
        register.Loading = false;
        return of(register);
      }),
    );
  }

  /** Without the statuses the register's own lines stay unchanged. */
  private _withStatuses(register: SalaryProjectHistoryItemFullViewModel): Observable<SalaryProjectHistoryItemFullViewModel> {
    // The address for the statuses depends on the kind of register. StateModel must therefore be
    // set already, which find ensures by calling switchState first.
    const endPoint = SalaryProjectModuleOptions.Instance.EndPoints[register.StateModel!.StatusEndpoint];
    return this._service.getRegisterEmpStatuses(register.Model.Id ?? '', endPoint).pipe(
      catchError(() => of([])),
      map((statuses) => {
        // An entry with the id 57 goes to the line whose SalaryEmployeeId is "57", as lines keep
        // ids as text. An entry without an id at index 2 goes to the third line if there are as
        // many statuses as lines; with 4 statuses for 5 lines it is skipped, since the positions
        // may have shifted.
        statuses.forEach(({ salaryEmployeeId, status }, index) => {
          // Employees who are still to get a card have no id yet. They are matched by their position, unless the answer lacks some.
          const line = salaryEmployeeId
            ? register.Lines.find((one) => one.SalaryEmployeeId === String(salaryEmployeeId))
            : statuses.length === register.Lines.length && register.Lines[index];
          // An entry that matches no line is passed over, and a line without an entry keeps its
          // status.
          if (line) line.Status = status;
        });
        // Runs after all lines have been updated, and also after a failed request: catchError
        // stands before map and turns the failure into an empty list, so the register is still
        // shown.
        register.setStatuses();
        register.Loading = false;
        return register;
      }),
    );
  }
}
