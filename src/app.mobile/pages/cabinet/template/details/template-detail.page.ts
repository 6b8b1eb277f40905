import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Subscription } from 'rxjs';

import { ContragentTypes, isBudgetType } from 'corvane/contragent/contragent-types.enum';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { TemplateModel } from 'corvane/template/template.model';
import { OwnTransferComponent } from 'src/app.mobile/pages/cabinet/operations/my-accounts/own-transfer.component';
import { PaymentOrderBudgetComponent } from 'src/app.mobile/pages/cabinet/operations/payment-order-budget.component';
import { PaymentOrderRurComponent } from 'src/app.mobile/pages/cabinet/operations/payment-order-rur.component';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { TemplateContainerService } from './template-container.service';
import { TemplateEditFullMobileComponent } from './template-edit-full.component';

const titles: Partial<Record<ContragentTypes, string>> = {
  [ContragentTypes.UL]: 'Рублёвый платеж',
  [ContragentTypes.TAMOZH]: 'Таможенный платеж',
  [ContragentTypes.NALOG]: 'Налоговый платеж',
};

/** A template above its form: the payment that it makes, or the template itself when that changes. */
@Component({
  selector: 'template-detail',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    KwNavigateBarModule,
    LoadStateComponent,
    OwnTransferComponent,
    PaymentOrderBudgetComponent,
    PaymentOrderRurComponent,
    TemplateEditFullMobileComponent,
  ],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar [title]="title" [isForm]="true" />
      <page-content>
        <kw-load-state failedText="Не удалось открыть шаблон" [loading]="!template" [failed]="hasFailed" (retry)="load()">
          <template-edit-full [Template]="template!" (deleteTemplateNavigate)="toList()" />
        </kw-load-state>
      </page-content>
      @if (template) {
        @if (isOwn) {
          <own-transfer />
        } @else if (isBudget) {
          <payment-order-budget />
        } @else {
          <payment-order-rur />
        }
      }
    </kw-content>
  `,
})
export class TemplateDetailPage implements OnInit, OnDestroy {
  template?: TemplateModel;
  hasFailed = false;

  private _loading?: Subscription;

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
    private readonly _container: TemplateContainerService,
  ) {}

  get title(): string {
    if (this._route.snapshot.data['editTemplate']) return 'Редактирование';
    return titles[this.template?.CorrType ?? ContragentTypes.FL] ?? 'Создать платёж';
  }

  get isOwn(): boolean {
    return this.template?.CorrType === ContragentTypes.SELF;
  }

  get isBudget(): boolean {
    return isBudgetType(this.template?.CorrType);
  }

  ngOnInit(): void {
    this.load();
  }

  ngOnDestroy(): void {
    this._loading?.unsubscribe();
  }

  load(): void {
    this.hasFailed = false;
    this._loading = this._container.init(this._route.snapshot.params['id']).subscribe({
      next: (template) => (this.template = template),
      error: () => (this.hasFailed = true),
    });
  }

  toList(): void {
    void this._router.navigateByUrl(pageAddresses.templates, { replaceUrl: true });
  }
}
