/*
 * Turns a changing INN into a rating for the subclasses, which only draw RatingModel and Loading.
 * The setter feeds a stream that clears the old result, waits for 500 ms and then asks the
 * service.
 */
import { Directive, Input, OnDestroy } from '@angular/core';
import { debounceTime, distinctUntilChanged, of, Subject, switchMap, tap } from 'rxjs';

import { checkValidInn } from 'corvane/core/forms/validation/inn-ogrn.validators';
import { ContragentRatingModel } from 'corvane/contragent/rating/contragent-rating.model';
import { ContragentRatingBaseService } from 'corvane/contragent/rating/contragent-rating.service';

const typingTime = 500;

/** Rates the company whose INN the host shows, as soon as the INN is complete. */
@Directive()
export abstract class ContragentCheckRatingBaseComponent implements OnDestroy {
  RatingModel?: ContragentRatingModel;
  Loading = false;

  private readonly _inn = new Subject<string>();
  private readonly _listening = this._inn
    .pipe(
      distinctUntilChanged(),
      tap((inn) => {
        // Done before the delay, so that the old company's rating does not stand beside a new INN
        // while the user waits.
        this.RatingModel = undefined;
        this.Loading = !!inn;
      }),
      debounceTime(typingTime),
      switchMap((inn) => (inn ? this._rating.getRating(inn) : of(undefined))),
    )
    .subscribe((rating) => {
      this.RatingModel = rating;
      this.Loading = false;
    });

  constructor(private readonly _rating: ContragentRatingBaseService) {}

  @Input() set inn(inn: string | null | undefined) {
    // An unfinished INN becomes an empty string, so the digits typed before it is complete count
    // as one unchanged value and send no request.
    const isComplete = !!inn && this._rating.getInnRegExp().test(inn) && checkValidInn(inn);
    this._inn.next(isComplete ? inn : '');
  }

  ngOnDestroy(): void {
    this._listening.unsubscribe();
  }
}
