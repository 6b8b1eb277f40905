import { Directive, inject } from '@angular/core';
import { Observable, Subscription } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditFormManagerService } from 'corvane/products/credits/credit-form-manager.service';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';

/** A claim about a credit in two steps: the user fills it in, then checks it before signing. At the end the list of claims opens. */
@Directive()
export abstract class CreditClaimPage<TForm extends DocumentCreateFormViewModel> extends DocumentFormPage<TForm> {
  readonly steps: number = 2;

  protected readonly _products = inject(ProductService);

  private _reading?: Subscription;

  /** Injects what all these pages need, so that a subclass only names its own services. */
  constructor() {
    super(inject(CreditFormManagerService) as never);
  }

  protected get id(): string {
    return this._route.snapshot.params['id'];
  }

  /** Reads the data that the form needs; `createForm` is called afterwards. */
  protected abstract load(): Observable<void>;

  override ngOnDestroy(): void {
    this._reading?.unsubscribe();
    super.ngOnDestroy();
  }

  override initialize(config = this.getConfig()): void {
    this.failure = '';
    // A late answer could belong to the former company.
    this._reading?.unsubscribe();
    this._reading = this.load().subscribe({
      next: () => super.initialize(config),
      error: (failure) => this.fail(ErrorModel.safeCast(failure)),
    });
  }

  /** An unfinished step stays open and shows the missing fields. */
  nextStep(): void {
    const controls = this.Model && this.getStep(this.Model);
    if (!controls) return;
    if (controls.every(({ Control }) => !Control.invalid)) {
      this.currentStep++;
      return;
    }
    for (const control of controls) control.markAsTouched();
    this.attempts++;
  }

  previousStep(): void {
    this.currentStep--;
  }

  /** A field of an earlier step may have become wrong meanwhile, such as a term at midnight: then its step opens again. */
  override toAction(action: string): void {
    const { Model } = this;
    if (Model && !this.canApply(Model, action))
      while (this.currentStep > 1 && !this.getStep(Model).some(({ Control }) => Control.invalid)) this.previousStep();
    super.toAction(action);
  }

  /** The fields of the current step. The second one only shows what was filled in. */
  protected getStep({ Controls }: TForm): FormControlViewModel[] {
    return this.currentStep === 1 ? Controls : [];
  }

  /** The bank may have carried out the claim at once, so the products are read again. */
  protected override followUp(_model: TForm, outcome: DocumentOutcome): void {
    if (outcome === 'sent') this._products.updateAllKinds();
  }

  protected override leave(): void {
    this._ending.goOn(this._page, ['/cabinet/documents'], { selectedTab: 'claims' });
  }
}
