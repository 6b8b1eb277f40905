import { finalize, Subject, Subscription } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ClipboardService } from 'corvane/core/utils/clipboard.service';
import { EmployeeInfoModel } from 'corvane/user/models/employee-info.model';
import { CardService } from '../card.service';
import { CardListItemViewModel } from '../view-models/card-list-item.view-model';

export type CardSecret = 'number' | 'cvc';

const copied: Record<CardSecret, string> = { number: 'Номер карты скопирован', cvc: 'Номер CVC/CVV скопирован' };

/**
 * The number and the code of a card while a screen shows them. The holder has to sign a claim to see them; after that they can be
 * copied with a tap.
 */
export class CardSecrets {
  number = '';
  cvc = '';
  /** True while the claim is being signed and sent. */
  isRevealing = false;

  private _reveal?: Subscription;

  constructor(
    private readonly _cards: CardService,
    private readonly _clipboard: ClipboardService,
    private readonly _modals: IModalService,
  ) {}

  /** Only the card's holder can see its number. The bank checks this too, by the signature. */
  static isHolder({ CardHolder }: Pick<CardListItemViewModel, 'CardHolder'>, employee?: EmployeeInfoModel): boolean {
    const name = employee?.FullName?.toLocaleLowerCase();
    return Boolean(name) && name === CardHolder?.toLocaleLowerCase();
  }

  copy(card: CardListItemViewModel, secret: CardSecret): void {
    if (this[secret]) this._clipboard.copyToClipboard(this[secret], copied[secret]);
    else this._ask(card, secret);
  }

  /** Call it when the screen closes. */
  forget(): void {
    this._reveal?.unsubscribe();
    this.number = this.cvc = '';
  }

  private _ask(card: CardListItemViewModel, secret: CardSecret): void {
    if (this.isRevealing) return;
    this.isRevealing = true;
    const text = new Subject<string>();
    void this._clipboard.copyWhenKnown(text, copied[secret]);
    this._reveal = this._cards
      .getCardParams(card)
      .pipe(
        finalize(() => {
          this.isRevealing = false;
          text.complete();
        }),
      )
      .subscribe({
        next: (params) => {
          if (!params) return;
          this.number = params.ContractNumber;
          this.cvc = params.CVC2;
          text.next(this[secret]);
        },
        error: (failure) => this._modals.showError(failure),
      });
  }
}
