/*
 * Shows one restriction of an account with its reasons and a list of advice, each part of which
 * opens in a modal window. The parent class reads the restriction through find and keeps it as
 * record. The advice getter and showModal both look into the recommendations of that record by
 * type, so a row appears just when there is something to open.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { AccountLimitsService } from 'corvane/products/accounts/account-limits.service';
import { AccountStayInfoComponent } from 'corvane/products/accounts/components/account-stay-info.component';
import { BlockInfoMobileComponent } from 'corvane/products/actions/block-info-mobile.component';
import { AccountStayModel } from 'corvane/products/core/models/account-stay.model';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { RecordPage } from 'src/app.mobile/shared/record.page';

/**
 * The values double as property names of the restriction's recommendations, so changing one would
 * make the lookups miss and hide its row.
 */
enum RecommendationTypes {
  STEPS = 'steps',
  OPERATIONS = 'operations',
  RECOMMENDATIONS = 'recommendations',
}

/** A restriction with its reason, and what the company can do about it. */
@Component({
  selector: 'account-limit-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AccountStayInfoComponent, ContainerWithArrowComponent, ContainerWithShadowComponent, PageComponent, TranslatePipe],
  template: `
    <app-page title="Ограничение" emptyText="Этого ограничения больше нет" failedText="Не удалось загрузить ограничение" [of]="reading">
      @if (record; as limit) {
        <app-container-with-shadow><account-stay-info [model]="limit" /></app-container-with-shadow>
        @if (limit.recommendations?.reasons; as reasons) {
          <app-container-with-shadow>
            <h2>{{ 'Причины' | translate }}</h2>
            <p>{{ reasons }}</p>
          </app-container-with-shadow>
        }
        @if (advice.length) {
          <app-container-with-shadow>
            @for (part of advice; track part.type) {
              <app-container-with-arrow (click)="showModal(part.type)">{{ part.title | translate }}</app-container-with-arrow>
            }
          </app-container-with-shadow>
        }
      }
    </app-page>
  `,
  styles: `
    app-container-with-shadow {
      display: block;
      margin-bottom: var(--space-4);
    }
  `,
})
export class AccountLimitDetailsComponent extends RecordPage<AccountStayModel> {
  readonly recommendationTypes = RecommendationTypes;

  /**
   * Gives the order of the rows, and the titles for both the rows and the modal window.
   */
  private readonly _advice = [
    { type: RecommendationTypes.STEPS, title: 'Что делать' },
    { type: RecommendationTypes.OPERATIONS, title: 'Допустимые операции по счету' },
    { type: RecommendationTypes.RECOMMENDATIONS, title: 'Результат' },
  ];

  constructor(
    private readonly _limits: AccountLimitsService,
    private readonly _modals: IModalService,
  ) {
    super();
  }

  /** The bank's advice for this kind of restriction. */
  protected get advice() {
    // With a text under steps and an empty one under operations, the first row stays and the
    // second is left out. Without a record or recommendations the list is empty, and the template
    // leaves out its container.
    return this._advice.filter(({ type }) => this.record?.recommendations?.[type]);
  }

  protected find(id: string): Observable<AccountStayModel | undefined> {
    // Two ids are needed: the page's own, and the restriction's from the address. The result may
    // be undefined, and then the template draws nothing of the restriction.
    return this._limits.getLimit(id, this._route.snapshot.params['limitId']);
  }

  /**
   * Meant for a type that the advice getter lets through; for another type the window's text would
   * be empty.
   */
  showModal(type: RecommendationTypes): void {
    // The window is created here but opened only at the end, after its content is filled and its
    // cancel event is connected.
    const container = this._modals.showModal(BlockInfoMobileComponent);
    // The non-null assertion relies on the inner component existing as soon as showModal returns.
    const text = container.InnerComponent!.instance;
    text.initialize({
      blockTitle: this._advice.find((part) => part.type === type)?.title,
      blockAddInfo: this.record?.recommendations?.[type],
    });
    // Cancel comes from the inner component, which can't close its container itself, so the two
    // are joined here.
    text.cancel.subscribe(() => container.close());
    void container.open();
  }
}
