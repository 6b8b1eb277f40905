/*
 * Offers to connect the electronic checkbook service to one account. The address names the
 * account, `getConfig` turns it into the form's starting data, and `createForm` supplies the model
 * that the small form component below edits. Around that form the page draws the service's
 * benefits and, where the options hold them, its fee and a link to the tariffs. After a successful
 * sending `followUp` has the accounts read again.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ElectronicCheckbookActionType } from 'corvane/claims/electronic-checkbook/data/enums/electronic-checkbook-action-type.enum';
import { ElectronicCheckbookCreateFormManagerService } from 'corvane/claims/electronic-checkbook/electronic-checkbook-create-form-manager.service';
import { ElectronicCheckbookCreateViewModel } from 'corvane/claims/electronic-checkbook/electronic-checkbook-create.view-model';
import { ElectronicCheckbookModuleOptions } from 'corvane/claims/electronic-checkbook/electronic-checkbook-module.options';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';

/**
 * Holds the one field of the form, the account picker. It is bound to both the control and its
 * whole form group, so the choice ends up in the model that the page owns, and nothing has to be
 * emitted back.
 */
@Component({
  selector: 'electronic-checkbook-order-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwFormGroupMobileComponent, SelectProductFormControlComponent],
  template: `
    <kw-form-group>
      <select-product-control hideAlias useScrollToControl [model]="model.accIdFormControl" [form]="model.Form" />
    </kw-form-group>
  `,
})
export class ElectronicCheckbookOrderFormComponent {
  @Input({ required: true }) model!: ElectronicCheckbookCreateViewModel;
}

/** Connects the electronic checkbook to an account. */
@Component({
  selector: 'electronic-checkbook-order-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    DocumentFormFrameComponent,
    ElectronicCheckbookOrderFormComponent,
    KwNavigateBarModule,
    MoneyComponent,
    TranslatePipe,
  ],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Электронный чек" backButtonText="Закрыть" [showBack]="false" />
      <document-form-frame [page]="this">
        @if (Model) {
          <app-container-with-shadow>
            <h2>{{ 'Современный и безопасный цифровой сервис по снятию наличных со счёта в валюте РФ' | translate }}</h2>
            <ul>
              @for (reason of reasons; track reason) {
                <li>{{ reason | translate }}</li>
              }
            </ul>
            @if (options.commission) {
              <p>{{ 'Комиссия за выдачу' | translate }} <kw-money currency="RUB" [amount]="options.commission" /></p>
            }
            @if (options.tariffInfoLink) {
              <a target="_blank" rel="noopener" [href]="options.tariffInfoLink">{{ 'Тарифы' | translate }}</a>
            }
          </app-container-with-shadow>
          <electronic-checkbook-order-form [model]="Model" />
        }
      </document-form-frame>
    </kw-content>
  `,
  styles: `
    ul {
      display: grid;
      gap: var(--space-2);
      padding: var(--space-3) 0 var(--space-1) var(--space-5);
    }

    a {
      color: var(--link);
    }
  `,
})
export class ElectronicCheckbookOrderPage extends DocumentFormPage<ElectronicCheckbookCreateViewModel> {
  /**
   * Taken once for each page object; if the module's options are replaced later, an open page
   * keeps the old ones. The template tests the fields for truth, so a commission of 0 hides the
   * fee line just as a missing one does.
   */
  protected readonly options = ElectronicCheckbookModuleOptions.instance.electronicCheckbookOptions;
  /**
   * The texts serve as translation keys and also as the `track` keys of the list, so they have to
   * differ from one another.
   */
  protected readonly reasons = [
    'Аналогичен обычному бумажному чеку, при этом не требует оформления чековой книжки.',
    'Отсутствие необходимости заполнения бумажного чека',
    'Автоматическая верификация правильности заполнения электронного денежного чека',
    'Мониторинг исполнения заявки в режиме онлайн',
  ];

  /**
   * The form manager goes straight to the base class; `_products` is kept for `followUp` alone.
   */
  constructor(
    formManager: ElectronicCheckbookCreateFormManagerService,
    private readonly _products: ProductService,
  ) {
    super(formManager);
  }

  /**
   * Takes the account from the query: `connect?accountId=42` gives `{ accId: '42' }`, a string.
   * Without the parameter `accId` is undefined. The snapshot is read at the moment of the call, so
   * later changes of the query aren't followed. The name `accountId` must match the link in the
   * electronic checkbook request.
   */
  protected override getConfig(): DocumentFormConfig {
    return { accId: this._route.snapshot.queryParams['accountId'] };
  }

  /**
   * The action type passed here is what makes the model a request to connect the service.
   */
  protected createForm(): ElectronicCheckbookCreateViewModel {
    return new ElectronicCheckbookCreateViewModel(ElectronicCheckbookActionType.CREATE);
  }

  /** The bank may have connected the checkbook at once, so the accounts are read again. */
  protected override followUp(_model: ElectronicCheckbookCreateViewModel, outcome: DocumentOutcome): void {
    // Any outcome other than 'sent' leaves the loaded accounts as they are.
    if (outcome === 'sent') this._products.updateProduct(ProductTypes.Account);
  }
}
