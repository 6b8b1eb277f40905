/*
 * Takes a request through its one input, shows the first outlet's person at once and looks up the
 * name of the request's kind in a dictionary. The name arrives later through a subscription, which
 * a new request or the end of the component cancels. Until it arrives, the previous name stays in
 * place.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { catchError, of, Subscription } from 'rxjs';

import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { AcquiringOutletModel, AcquiringRequestModel } from './acquiring-request.model';

/** Shows a request to accept cards: its kind and the contact person. */
@Component({
  selector: 'app-acquiring-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent],
  template: `
    <app-key-value key="Тип заявки" [value]="claimType" />
    <app-key-value key="ФИО" [value]="person?.getFullName()" />
    <app-key-value key="Телефон" [value]="person?.ContactPhone" />
  `,
})
export class AcquiringRequestComponent implements OnDestroy {
  person?: AcquiringOutletModel;
  claimType = '';

  private _naming?: Subscription;

  constructor(private readonly _dictionaries: DictionaryService) {}

  @Input({ required: true }) set claim({ AcquiringType, Outlet }: AcquiringRequestModel) {
    this.person = Outlet[0];
    // Cancelled before the next lookup starts, so a late answer for the earlier request can't
    // overwrite the newer name.
    this._naming?.unsubscribe();
    // The codes are compared as text, since the model stores the code as a string: Id 2 matches
    // '2'. A failed lookup counts as an empty list, so the name becomes ''.
    this._naming = this._dictionaries
      .getDictionary(DictionaryTypes.acquiring_request_type)
      .pipe(catchError(() => of([])))
      .subscribe((types) => (this.claimType = types.find(({ Id }) => String(Id) === AcquiringType)?.Caption ?? ''));
  }

  ngOnDestroy(): void {
    this._naming?.unsubscribe();
  }
}
