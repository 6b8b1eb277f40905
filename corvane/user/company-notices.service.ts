import { Injectable, Optional } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, of, take } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { getErrorText } from 'corvane/core/modals/error-text';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { watchCompany, watchSession } from 'corvane/core/storage/company-holder';
import { DataService } from 'corvane/core/storage/data.service';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { UserCorporateBaseService } from './user-corporate-base.service';

/** Work that goes on when the user has turned to another company. */
export interface CompanyWork {
  /** The user is still with the company. */
  isHere(): boolean;
  /** The user has logged out since: whoever signs in next must hear nothing of it, and nothing more is done. */
  isOver(): boolean;
  /** Gives a text, or the reason of a failure, as a short notice. To whom works for another company by then it says whose it is. */
  tell(news: string | ErrorModel): void;
  /** Does something for the company that the work belongs to: what is asked for and written there goes out for that one. */
  act<T>(deed: () => T): T;
}

const readingTime = 6000;

/** For whatever ends after its page: the user may have gone on to another company, and must not take the news for that one's. */
@Injectable({ providedIn: 'root' })
export class CompanyNoticesService {
  constructor(
    private readonly _data: DataService,
    @Optional() private readonly _user?: UserCorporateBaseService,
    @Optional() private readonly _translate?: TranslateService,
  ) {}

  /** For work that begins now. */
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
    return { isHere, isOver: () => !isSignedIn(), tell, act: (deed) => this._data.actFor(id, deed) };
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
