import { Injectable, Optional } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, of, take } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { getErrorText } from 'corvane/core/modals/error-text';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { watchCompany, watchSession } from 'corvane/core/storage/company-holder';
import { DataService } from 'corvane/core/storage/data.service';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { UserCorporateBaseService } from './user-corporate-base.service';

/** Work for one company that may still go on after the user has switched to another. */
export interface CompanyWork {
  /** The user still works for the company. */
  isHere(): boolean;
  /** The user has logged out: the work stops, and the next user must not see its notices. */
  isOver(): boolean;
  /** Shows a text, or the reason of a failure, as a short notice. It names the company if the user has switched to another meanwhile. */
  tell(news: string | ErrorModel): void;
  /** Shows the reason of a failure as an error, or as a notice if the user has switched to another company meanwhile. */
  fail(failure: unknown): void;
  /** Runs `deed` for the company of this work: the requests inside are sent for that company. */
  act<T>(deed: () => T): T;
}

const readingTime = 6000;

/** For work that ends after its page was left: its notices must not be taken for those of the company that is active by then. */
@Injectable({ providedIn: 'root' })
export class CompanyNoticesService {
  constructor(
    private readonly _data: DataService,
    @Optional() private readonly _user?: UserCorporateBaseService,
    @Optional() private readonly _translate?: TranslateService,
    @Optional() private readonly _modals?: IModalService,
  ) {}

  /** Call this when the work begins. */
  follow(): CompanyWork {
    const id = this._data.getPersonalKey();
    const isHere = watchCompany();
    const isSignedIn = watchSession();
    const tell = (news: string | ErrorModel) => {
      if (!isSignedIn()) return;
      const text = typeof news === 'string' ? news : getErrorText(news);
      if (isHere()) NotificationsService.showMessage(text);
      else this._tellOf(id, text);
    };
    const fail = (failure: unknown) => {
      if (this._modals && isHere()) this._modals.showError(failure);
      else tell(ErrorModel.safeCast(failure));
    };
    return { isHere, isOver: () => !isSignedIn(), tell, fail, act: (deed) => this._data.actFor(id, deed) };
  }

  private _tellOf(id: string, text: string): void {
    const companies = this._user?.getCompanies() ?? of([]);
    companies
      .pipe(
        take(1),
        catchError(() => of([])),
      )
      .subscribe((list) => {
        const name = list.find((company) => String(company.Id) === id)?.Name;
        const news: string = this._translate?.instant(text) ?? text;
        NotificationsService.showMessage(name ? `${escapeHtml(name)}: ${news}` : news, readingTime);
      });
  }
}
