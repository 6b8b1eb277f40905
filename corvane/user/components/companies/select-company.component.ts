/*
 * Shows the user's companies in a modal and emits the chosen one through `submit`. The companies
 * come in through `initialize`, the list component draws them, and its toggle event leads back to
 * `select`. The search model is created once and handed to the list, which filters by it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';

import { SearchFormViewModel } from 'corvane/core/forms/search/search-form.view-model';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { CompanyModel } from 'corvane/user/models/company.model';
import { longList, UserInfoCompanyListComponent } from './user-info-company-list.component';

/** At the log-in, users with several companies choose the one to work for. Closing the modal counts as a refusal. */
@Component({
  selector: 'select-company',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe, UserInfoCompanyListComponent],
  template: `
    <h1>{{ 'Выберите компанию' | translate }}</h1>
    <p>{{ 'С ней вы начнёте работу. Сменить компанию можно в любой момент' | translate }}</p>
    <kw-user-info-company-list
      isInModal
      showMultiCompany
      [isShowAdditionalControls]="isLong"
      [companies]="companies"
      [model]="search"
      (toggleCompanyEvent)="select($event)"
    />
  `,
  styles: `
    :host {
      display: block;
    }

    h1 {
      padding-right: var(--space-10);
    }

    p {
      margin: var(--space-2) 0 var(--space-6);
      color: var(--text-muted);
    }
  `,
})
export class SelectCompanyComponent extends ModalBaseComponent {
  override readonly submit = new Subject<CompanyModel>();

  companies: CompanyModel[] = [];
  protected readonly search: SearchFormViewModel;

  /**
   * The search model needs a translated hint, so it is created here and not in a field
   * initializer.
   */
  constructor(translate: TranslateService) {
    super();
    this.search = new SearchFormViewModel(translate.instant('Начните вводить название'));
  }

  /**
   * The list never counts as long in a modal, so the limit is applied here: nine companies get no
   * search, ten do.
   */
  protected get isLong(): boolean {
    return this.companies.length >= longList;
  }

  override initialize(companies: CompanyModel[]): void {
    this.companies = companies;
  }

  /**
   * Only reports the choice; what follows is up to whoever listens to `submit`.
   */
  select(company: CompanyModel): void {
    this.submit.next(company);
  }
}
