/*
 * Lets the user set, reset or abandon a filter for deposits, without applying it to the list
 * itself. The constructor builds the form model, ngOnInit fills it from the filter in force, and
 * the template's buttons turn it into events for the parent. Edits stay in the model until the
 * apply button emits them, so cancelling leaves the parent's filter as it was.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnDestroy, OnInit, Output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DepositsService } from 'corvane/products/deposits/deposits.service';
import { DepositFilter, DepositProgramGroupFilterViewModel } from 'corvane/products/deposits/programs/deposit-filter';
import { translateItems } from './translate-items';

/** The user's wishes for a deposit, as a filter. */
@Component({
  selector: 'deposit-program-group-filter',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TranslatePipe,
  ],
  template: `
    @let fields = model.ControlsMap;
    <h2 layer-name>{{ 'Фильтр' | translate }}</h2>
    <amount-control [model]="fields.amount" [form]="model.Form" />
    <amount-control [model]="fields.term" [form]="model.Form" />
    <select-control [model]="fields.percentPaymentType" [form]="model.Form" />
    <switch-toggle-control [model]="fields.move" [form]="model.Form" />
    <switch-toggle-control [model]="fields.remove" [form]="model.Form" />
    <switch-toggle-control [model]="fields.terminate" [form]="model.Form" />
    <app-custom-button [disabled]="model.IsInvalid" (click)="apply.emit(model.toModel())">{{ 'Применить' | translate }}</app-custom-button>
    <app-custom-button type="secondary" (click)="model.reset()">{{ 'Сбросить фильтр' | translate }}</app-custom-button>
    <app-custom-button type="link" (click)="close.emit()">{{ 'Отмена' | translate }}</app-custom-button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-3);
    }
  `,
})
export class DepositProgramGroupFilterComponent implements OnInit, OnDestroy {
  /**
   * Read once in ngOnInit, so a value that changes while the filter is open doesn't reach the
   * form.
   */
  @Input() filterValue?: DepositFilter;
  /**
   * Carries the result of toModel(); the button is disabled while the model is invalid.
   */
  @Output() readonly apply = new EventEmitter<DepositFilter>();
  /**
   * Emitted by the cancel button without a value. Resetting emits neither event: it changes the
   * form alone, and the user still has to apply the result.
   */
  @Output() readonly close = new EventEmitter<void>();

  readonly model: DepositProgramGroupFilterViewModel;

  /**
   * Inputs aren't set yet at this point, so the constructor does only what needs the injected
   * services: the limit for the amount and the translated items of the payment select.
   */
  constructor(deposits: DepositsService, translate: TranslateService) {
    this.model = new DepositProgramGroupFilterViewModel(deposits.MaxAmount);
    translateItems(this.model.ControlsMap.percentPaymentType, translate);
  }

  ngOnInit(): void {
    // Without a filter in force the model keeps its initial values.
    if (this.filterValue) this.model.fromModel(this.filterValue);
  }

  ngOnDestroy(): void {
    // Releases the model's subscriptions; each opening of the filter makes a new model, so they
    // would otherwise pile up.
    this.model.unsubscribeFromChanges();
  }
}
