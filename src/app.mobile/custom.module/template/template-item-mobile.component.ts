import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { TemplateModel, TemplateStatus } from 'corvane/template/template.model';
import { isCardTemplate, TemplateMenuComponent } from './template-menu.component';

/** A template in a list: a tap opens it, and the menu does the rest. */
@Component({
  selector: 'template-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, TemplateMenuComponent, TranslatePipe],
  template: `
    <button type="button" class="template" (click)="toDetail()">
      <span class="name">
        {{ model.Info }}
        @if (model.IsPlanned && !ofAutopay) {
          <small>{{ 'Автоплатеж' | translate }}</small>
        }
        @if (hasError) {
          <small class="failure">{{ model.ErrorMessage || 'Больше нельзя оплатить' | translate }}</small>
        }
      </span>
      @if (model.Balance) {
        <kw-money [amount]="model.Balance" [currency]="model.Currency" />
      }
    </button>
    <template-menu [template]="model" (deleted)="onDeleted.emit()" />
  `,
  styleUrl: './template-item-mobile.component.scss',
})
export class TemplateItemMobileComponent {
  @Input({ required: true }) model!: TemplateModel;
  /** All templates of the list pay themselves. */
  @Input({ transform: booleanAttribute }) ofAutopay = false;
  @Output() readonly onDeleted = new EventEmitter<void>();

  constructor(private readonly _documents: ITemplateRouteResolver) {}

  protected get hasError(): boolean {
    return this.model.Status === TemplateStatus.error;
  }

  /** A transfer to a card has no page but its form. */
  toDetail(): void {
    if (isCardTemplate(this.model)) this._documents.toPayment(this.model.Id);
    else this._documents.toDetail(this.model.Id);
  }
}
