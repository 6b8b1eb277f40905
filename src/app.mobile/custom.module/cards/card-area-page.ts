import { Directive } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular';
import { Subscription } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { OpenCardService } from './open-card.service';

/** A page about one card, which its address names. It follows the card for as long as the user is there. */
@Directive()
export abstract class CardAreaPage {
  card?: CardModel;
  failureText = '';

  /** Ends when the user leaves the page. */
  protected _visit = new Subscription();
  private _reading?: Subscription;

  constructor(
    protected readonly _openCard: OpenCardService,
    protected readonly _route: ActivatedRoute,
    protected readonly _goBack: GoBackService,
    protected readonly _navigation: NavController,
  ) {}

  get cardId(): string {
    return String(this._route.snapshot.params['cardId']);
  }

  get accId(): string {
    return String(this._route.snapshot.params['accId']);
  }

  protected get _address(): string[] {
    return ['/cabinet/account', this.accId, 'card', this.cardId];
  }

  ionViewWillEnter(): void {
    this._visit = this._goBack.goBackEvent.subscribe(() => this.toCard());
    this.read();
  }

  ionViewWillLeave(): void {
    this._visit.unsubscribe();
  }

  read(): void {
    this.failureText = '';
    this._reading?.unsubscribe();
    this._reading = this._openCard.watch(this.cardId).subscribe({
      next: (card) => {
        this.card = card;
        this.show(card);
      },
      error: (failure) => (this.failureText = ErrorModel.safeCast(failure).ErrorText || 'Не удалось загрузить карту'),
    });
    this._visit.add(this._reading);
  }

  readonly toCard = (): void => {
    void this._navigation.navigateBack(this._address);
  };

  /** Another page of the same card. */
  protected open(...path: (string | number)[]): void {
    void this._navigation.navigateForward([...this._address, ...path]);
  }

  protected show(_card: CardModel): void {}
}
