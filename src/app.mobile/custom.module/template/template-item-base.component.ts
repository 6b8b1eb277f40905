/*
 * Gives the components that show a template their common behaviour: opening it and running an
 * action by its code. Most of the work goes to the route resolver; only the outcome of a deletion
 * is passed on, as an event for the parent, while ending a plan updates the model in place.
 */
import { Directive, EventEmitter, Input, Output } from '@angular/core';
import { Router } from '@angular/router';

import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { isCardTransfer } from 'corvane/document/kinds/document-kind';
import { TemplateActionCode, TemplateModel } from 'corvane/template/template.model';

/** A template on the screen, with its actions. */
@Directive()
export abstract class TemplateItemBaseComponent {
  @Input({ required: true }) model!: TemplateModel;
  @Output() readonly onDeleted = new EventEmitter<void>();

  constructor(
    private readonly _documents: ITemplateRouteResolver,
    private readonly _router: Router,
  ) {}

  /** A transfer to a card has no page with details, so its form opens. */
  toDetail(): void {
    if (isCardTransfer(this.model.DocType)) this._documents.toPayment(this.model.Id);
    else this._documents.toDetail(this.model.Id);
  }

  toAction(action: TemplateActionCode): void {
    const { Id } = this.model;
    // The `Record` type makes the compiler demand a handler for each action code. The handlers are
    // functions, so building the table starts nothing.
    const actions: Record<TemplateActionCode, () => void> = {
      pay: () => this._documents.toPayment(Id),
      edit: () => this._documents.toEdit(Id),
      plan: () => this._documents.createTemplatePlan(Id),
      delete_plan: () => this._endPlan(),
      history: () => void this._router.navigate(['/cabinet/template/details', Id, 'history']),
      // The parent hears of a deletion only after it has succeeded; a failure emits nothing, so
      // the item stays.
      delete: () => this._documents.deleteTemplate(Id).subscribe({ next: () => this.onDeleted.emit(), error: () => undefined }),
    };
    actions[action]();
  }

  private _endPlan(): void {
    // Keeps the template for which the request was made, as the input may hold another one when
    // the answer arrives.
    const { model } = this;
    this._documents.deleteTemplatePlan(model.Id).subscribe({ next: () => (model.IsPlanned = false), error: () => undefined });
  }
}
