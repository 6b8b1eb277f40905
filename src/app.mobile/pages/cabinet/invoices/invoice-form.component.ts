/*
 * Drives the two-step form for both document types, with the type taken from the route data and
 * not from the address. `createForm` makes the view model for that type, and `getConfig` passes on
 * what the address says about a source document, a customer or a product. `nextStep` lets the user
 * go on once the first step is valid, and `previousStep` leads back. After success `finish` moves
 * to the page of the new document. The form's state, such as `currentStep`, `attempts` and
 * `Model`, is inherited from `DocumentFormPage`.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { StringAutocompleteInputFormControlComponent } from 'corvane/form-controls/components/autocomplete/string-autocomplete-input-form-control.component';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { InvoiceFormConfig, InvoiceFormManagerService } from 'corvane/invoices/form/invoice-form-manager.service';
import { InvoiceFormViewModel } from 'corvane/invoices/form/invoice-form.view-model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { ExpandableBlockComponent } from 'corvane/shared/components/expandable/expandable-block.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { SteppedFormFrameComponent } from 'src/app.mobile/custom.module/document/form/stepped-form-frame.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { pageAddresses } from '../page-addresses';

/** Creates an invoice or an act in two steps: first the customer, then the lines. */
@Component({
  selector: 'app-invoice-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    AsyncPipe,
    IconButtonComponent,
    SteppedFormFrameComponent,
    CheckboxFormControlMobileComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    DatePickerFormControlComponent,
    ExpandableBlockComponent,
    KeyValueComponent,
    KwFormGroupMobileComponent,
    KwNavigateBarModule,
    MoneyComponent,
    SelectProductFormControlComponent,
    StringAutocompleteInputFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './invoice-form.component.html',
  styleUrl: './invoice-form.component.scss',
})
export class InvoiceFormComponent extends DocumentFormPage<InvoiceFormViewModel, InvoiceFormConfig> {
  /**
   * Must agree with `nextStep` and `previousStep`, which set the step numbers 2 and 1 directly.
   */
  readonly steps = 2;

  constructor(formManager: InvoiceFormManagerService) {
    super(formManager);
  }

  get title(): string {
    // Two values are possible in the route data, so whatever isn't an invoice is titled as an act.
    return this._route.snapshot.data['docType'] === 'invoice' ? 'Счет::invoice' : 'Акт';
  }

  /**
   * Adds the starting values from the address to the base configuration. `sourceType` is a path
   * parameter that exists just in the "repeat" routes, while `contragentId` and `goods` are query
   * parameters, for example from a tap in the list of goods. Missing ones are undefined.
   */
  protected override getConfig(): InvoiceFormConfig {
    const { params, queryParams } = this._route.snapshot;
    const { contragentId, goods } = queryParams;
    // The base values are spread first, so these three keys win over keys of the same name, even
    // when they are undefined.
    return { ...super.getConfig(), sourceType: params['sourceType'], contragentId, goods };
  }

  /** An unfinished step stays open and shows the missing fields. */
  nextStep(): void {
    // While there is no model the check fails too: nothing is marked then, but the attempt is
    // still counted and the step doesn't change.
    const { Model } = this;
    if (Model?.isFirstStepValid) this.currentStep = 2;
    else {
      // A user may press the button without having entered any field, and untouched controls
      // usually show no errors. The requisites are marked separately, as they aren't reached
      // through this loop.
      for (const { Control } of Model?.Controls ?? []) Control.markAsTouched();
      Model?.Requisites.markAsTouched();
      // A counter changes with every failed press, whereas a flag would stay true from the second
      // press on.
      this.attempts++;
    }
  }

  /**
   * Needs no validation, and the model isn't touched, so what was entered in the second step is
   * kept.
   */
  previousStep(): void {
    this.currentStep = 1;
  }

  protected createForm(): InvoiceFormViewModel {
    // Uses the same route value as `title`, so the heading and the model can't disagree about the
    // document type.
    return new InvoiceFormViewModel(this._route.snapshot.data['docType']);
  }

  /** The page of the new document replaces the form; it can be downloaded there. */
  protected override finish(model: InvoiceFormViewModel, outcome: DocumentOutcome): void {
    // The parts fit the route "documents/:docType/:docId" in `invoicesRoutes`. The model must have
    // its `Id` by now, since it becomes the last part of the address.
    this.tellAndGoOn(this._describe(model, outcome), [pageAddresses.invoices, 'documents', model.DocType, model.Id]);
  }

  protected override getNotice(_outcome: DocumentOutcome, { isEditMode, isInvoice }: InvoiceFormViewModel): string {
    // Editing is checked first, so a changed invoice and a changed act share one text; the type
    // matters just for new documents.
    if (isEditMode) return 'Изменения сохранены.';
    return isInvoice ? 'Счёт выставлен.' : 'Акт выставлен.';
  }
}
