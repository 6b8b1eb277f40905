/*
 * Gives the pages of one card their addresses and their data. Both ids come from the route, and
 * the path built from them leads back to the card and on to its subpages. The card itself comes
 * through find().
 */
import { Directive, inject } from '@angular/core';
import { NavController } from '@ionic/angular';
import { concat, EMPTY, Observable, of } from 'rxjs';

import { CardModel } from 'corvane/products/core/models/card.model';
import { RecordPage } from 'src/app.mobile/shared/record.page';
import { OpenCardService } from './open-card.service';

/** A page about one card. */
@Directive()
export abstract class CardAreaPage extends RecordPage<CardModel> {
  protected readonly goneText = 'Этой карты у компании больше нет';
  protected readonly _openCard = inject(OpenCardService);
  protected readonly _navigation = inject(NavController);

  get card(): CardModel | undefined {
    return this.record;
  }

  get cardId(): string {
    return String(this._route.snapshot.params['cardId']);
  }

  get accId(): string {
    return String(this._route.snapshot.params['accId']);
  }

  /**
   * With accId 7 and cardId 42 this is ['/cabinet/account', '7', 'card', '42'], and open('limits')
   * appends 'limits' to it.
   */
  protected get _address(): string[] {
    return ['/cabinet/account', this.accId, 'card', this.cardId];
  }

  readonly toCard = (): void => {
    void this._navigation.navigateBack(this._address);
  };

  /** Opens another page of the same card. */
  protected open(...path: (string | number)[]): void {
    void this._navigation.navigateForward([...this._address, ...path]);
  }

  /** Shows what the card's other pages have read at once, and then the bank's answer. */
  protected find(): Observable<CardModel | undefined> {
    // A card already on the page isn't replaced by the held one, and getHeld() gives nothing if
    // the held card has another id.
    const held = this.card ? undefined : this._openCard.getHeld(this.cardId);
    // concat subscribes to the read after the held card is out, so the fresh answer comes last and
    // wins.
    return concat(held ? of(held) : EMPTY, this._openCard.read(this.cardId));
  }
}
