/*
 * Asks for a check of one payment and turns the colour in the answer into a title, a text and an
 * icon. The opener passes the payment through `initialize`, which has to happen before `ngOnInit`,
 * where the request is sent. The answer is written into signals, and the rating and its texts are
 * computed from the colour, so they can't get out of step with it.
 */
import { ChangeDetectionStrategy, Component, computed, OnDestroy, OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { getRatingType, LumerantRatingType } from 'corvane/lumerant/fin-check';
import { LumerantService } from 'corvane/lumerant/lumerant.service';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import type { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';

const { Critical, Low, Medium, None } = LumerantRatingType;

/**
 * The keys grade risk while the titles grade reliability, so `Low` goes with a high rating. Each
 * value that `getRatingType` can return needs an entry here.
 */
const results = {
  [None]: { title: 'Оценить операцию не удалось', text: 'Проверьте реквизиты получателя и попробуйте ещё раз', icon: 'warning' },
  [Low]: { title: 'Высокий рейтинг надежности', text: 'Банк не видит в этой операции ничего подозрительного', icon: 'success' },
  [Medium]: { title: 'Средний рейтинг надежности', text: 'Проверьте получателя, прежде чем платить', icon: 'warning' },
  [Critical]: { title: 'Критический уровень надежности', text: 'Банк советует не проводить эту операцию', icon: 'warning' },
};

/** How reliable a payment is, shown before it is sent. */
@Component({
  selector: 'modal-rating-reliability-operation',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, LoadStateComponent, TranslatePipe],
  templateUrl: './modal-rating-reliability-operation.component.html',
  styleUrl: './modal-rating-reliability-operation.component.scss',
})
export class ModalRatingReliabilityOperationComponent extends ModalBaseComponent implements OnInit, OnDestroy {
  model?: DocumentPaymentOrderModel;
  /**
   * Until this is false the colour is only the initial one, and the result computed from it is no
   * verdict.
   */
  readonly loading = signal(true);
  readonly ratingColor = signal('');
  readonly ratingType = computed(() => getRatingType(this.ratingColor()));
  readonly recommendations = signal<string[]>([]);

  protected readonly LumerantRatingType = LumerantRatingType;
  protected readonly result = computed(() => results[this.ratingType()]);
  private _check?: Subscription;

  constructor(private readonly _lumerant: LumerantService) {
    super();
  }

  override initialize(item?: DocumentPaymentOrderModel): void {
    // A call without a payment keeps the one set before.
    if (item) this.model = item;
  }

  ngOnInit(): void {
    if (!this.model) return;
    this._check = this._lumerant.postCheckPaymentFinCheck(this.model).subscribe((answer) => {
      if (!answer || answer.isError) this.ratingColor.set('violet');
      // Comes after the line for errors, so a rating wins if an answer has both.
      if (answer?.rating) this.ratingColor.set(answer.rating.color);
      // Without the right to view them the list stays empty, even if the answer has
      // recommendations.
      if (answer?.recommendations && this._lumerant.canViewPaymentsRecommendations()) this.recommendations.set(answer.recommendations);
      this.loading.set(false);
    });
  }

  ngOnDestroy(): void {
    // Closing the window early drops the pending answer. Without a payment there was no request,
    // hence the `?.`.
    this._check?.unsubscribe();
  }
}
