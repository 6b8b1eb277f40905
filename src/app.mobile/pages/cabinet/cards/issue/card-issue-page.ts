/*
 * Holds what the pages for ordering a card share: picking the plastic or virtual form from the
 * address, taking over earlier choices, and adapting signing, notices and navigation to the claim.
 * A subclass calls start, which stores the choices before it calls initialize, so that createForm
 * finds them. Later the type of the model and its openAccId decide how the claim is signed and
 * what the user is told.
 */
import { Directive, inject } from '@angular/core';
import { Router } from '@angular/router';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { ViewCard } from 'corvane/products/cards/enums/view-card.enum';
import { CardCreateContainerService } from 'corvane/products/cards/issue/card-create-container.service';
import { CardKind, findCardKind } from 'corvane/products/cards/issue/card-kinds';
import { CorporateCardCreateFormManagerService } from 'corvane/products/cards/issue/corporate-card-create-form-manager.service';
import { CardIssueConfig, CorporateCardCreateFormViewModel } from 'corvane/products/cards/issue/corporate-card-create-form.view-model';
import { DocumentCorporateCardInitModel } from 'corvane/products/cards/issue/corporate-card-create-init-form.view-model';
import { PlasticCorporateCardCreateFormViewModel } from 'corvane/products/cards/issue/plastic-corporate-card-create-form.view-model';
import { VirtualCorporateCardCreateFormViewModel } from 'corvane/products/cards/issue/virtual-corporate-card-create-form.view-model';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';

const waitsForAccount = 'Заявление на выпуск карты подписано и ожидает выполнения заявки на открытие карточного счёта';

/** A claim for a new card. The address names the kind of card; choices from the previous page are taken over. */
@Directive()
export abstract class CardIssuePage extends DocumentFormPage<CorporateCardCreateFormViewModel, CardIssueConfig> {
  protected override readonly isShortEnd = true;
  protected override readonly nextPage = ['/cabinet/main'];

  protected readonly _router = inject(Router);
  private readonly _container = inject(CardCreateContainerService);
  private _chosen?: DocumentCorporateCardInitModel;

  constructor() {
    super(inject(CorporateCardCreateFormManagerService));
  }

  get kind(): CardKind {
    // Worked out from the address on each access. The choice of form and the way back both depend
    // on it, so links to these pages must carry the type parameter.
    return findCardKind(this._route.snapshot.queryParams['type']);
  }

  get plastic(): PlasticCorporateCardCreateFormViewModel | undefined {
    // Tells the forms apart by class, which gives the template a model of the exact type.
    // Undefined means either that there is no model yet or that the other form is in use.
    return this.Model instanceof PlasticCorporateCardCreateFormViewModel ? this.Model : undefined;
  }

  get virtual(): VirtualCorporateCardCreateFormViewModel | undefined {
    return this.Model instanceof VirtualCorporateCardCreateFormViewModel ? this.Model : undefined;
  }

  protected start(config: CardIssueConfig): void {
    // This must come before initialize, because createForm reads the field. The flag passed on
    // below says only whether there were choices, not what they were.
    this._chosen = this._container.take();
    this.initialize(config, !!this._chosen);
  }

  /** While the account for the card is still being opened, the claim is only signed and sent later. */
  override toAction(action: string): void {
    // For a virtual card plastic is undefined, so the action passes unchanged. With a plastic card
    // and openAccId set, save_and_sign becomes sign_without_send; other actions stay as they are.
    const waits = this.plastic?.openAccId && action === DocumentActions.save_and_sign;
    super.toAction(waits ? DocumentActions.sign_without_send : action);
  }

  protected override getNotice(outcome: DocumentOutcome, model: CorporateCardCreateFormViewModel): string | undefined {
    // Both conditions are needed: a claim that was signed but has no openAccId gets the usual
    // notice, and so does one with openAccId and another outcome.
    return outcome === 'signed' && model.openAccId ? waitsForAccount : super.getNotice(outcome, model);
  }

  /** Shows the reason at once when the card can't be ordered and no field can tell why. */
  protected override canApply(form: CorporateCardCreateFormViewModel): boolean {
    // An obstacle ends the matter here, before the checks of the base class are run. Without one
    // the result is theirs alone.
    if (form.obstacle) this._modals.showError(form.obstacle);
    return !form.obstacle && super.canApply(form);
  }

  override toBack(): void {
    this.backToCards();
  }

  /** Back to the page about this kind of card. */
  readonly backToCards = (): void => {
    // An arrow function in a field keeps its link to the page when the navigation bar gets it as a
    // bare callback; a plain method would lose it.
    void this._router.navigate(['/cabinet/cards/card-info'], { queryParams: { type: this.kind.Description } });
  };

  protected createForm(): CorporateCardCreateFormViewModel {
    // VIRTUAL is the only value tested, so a kind with another ViewCard gets the plastic form.
    const form =
      this.kind.ViewCard === ViewCard.VIRTUAL
        ? new VirtualCorporateCardCreateFormViewModel()
        : new PlasticCorporateCardCreateFormViewModel();
    const chosen = this._chosen;
    // The choices are set when the form reports OnInit, not right after construction. The local
    // constant keeps the callback tied to the choices this form was created with, whatever the
    // field holds later.
    if (chosen) form.OnInit.subscribe(() => form.setInitValue(chosen));
    return form;
  }
}
