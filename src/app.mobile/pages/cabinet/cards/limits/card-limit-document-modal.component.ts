/*
 * Shows how a limit change ended and lets the user close the result, try again or go to the main
 * page. `state` sums up the answers for the day and the month, and the template picks its icon,
 * text and buttons by it. All the buttons go through `close`, which tells the parent through
 * `read` that the result has been seen. A repeat is then announced through the shared
 * `CardLimitsService`, where `CardLimitsPage` listens while it is visited.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { DocumentCardLimitChangeModel } from 'corvane/products/cards/claims/document-card-limit-change.model';
import { CardLimitsService } from 'corvane/products/cards/limits/card-limits.service';

/** The result of a changed limit. The bank may accept the limit for one period and refuse it for the other. */
@Component({
  selector: 'card-limit-document-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, CustomIconComponent, TranslatePipe],
  template: `
    @switch (state) {
      @case ('set') {
        <app-custom-icon name="success" width="72" height="72" color="var(--accent)" />
        <h2>{{ 'Лимиты настроены' | translate }}</h2>
        <p>{{ 'Новые лимиты уже действуют' | translate }}</p>
        <app-custom-button (click)="close()">{{ 'Хорошо' | translate }}</app-custom-button>
      }
      @case ('failed') {
        <app-custom-icon name="error" width="72" height="72" color="var(--danger)" />
        <h2>{{ 'Не удалось настроить лимиты' | translate }}</h2>
        <app-custom-button (click)="repeat()">{{ 'Повторить' | translate }}</app-custom-button>
      }
      @default {
        <app-custom-icon name="warning" width="72" height="72" color="var(--amber-dark)" />
        <h2>{{ 'Не настроены лимиты на' | translate }} {{ (Document.IsLimitChangedMonth ? 'день' : 'месяц') | translate }}</h2>
        <p>{{ 'Подробнее можно узнать в истории операций на главной' | translate }}</p>
        <app-custom-button (click)="repeat()">{{ 'Повторить' | translate }}</app-custom-button>
        <app-custom-button type="secondary" (click)="main()">{{ 'На главную' | translate }}</app-custom-button>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
      justify-items: center;
      text-align: center;
    }

    app-custom-button {
      width: 100%;
    }
  `,
})
export class CardLimitDocumentModalComponent {
  @Input({ required: true }) Document!: DocumentCardLimitChangeModel;
  /**
   * Carries no value: the parent holds the document and has to remove the modal itself.
   */
  @Output() readonly read = new EventEmitter<void>();

  constructor(
    private readonly _limits: CardLimitsService,
    private readonly _router: Router,
  ) {}

  /**
   * 'partly' arises just when both periods were asked for and one was refused. That is why the
   * template can name the refused period from `IsLimitChangedMonth` alone: if the month was
   * changed, it was the day that failed.
   */
  get state(): 'set' | 'failed' | 'partly' {
    const { IsLimitChangedDay, IsLimitChangedMonth, MaxAmountDay, MaxAmountMonth } = this.Document;
    // A period without a new maximum wasn't asked for, so its flag must not count as a refusal. A
    // test against undefined keeps a maximum of 0 in. With a day maximum of 5000 accepted and no
    // month maximum, the list is [true] and the state is 'set'; with a month maximum refused as
    // well, it is [true, false] and 'partly'.
    const answers = [
      ...(MaxAmountDay === undefined ? [] : [IsLimitChangedDay]),
      ...(MaxAmountMonth === undefined ? [] : [IsLimitChangedMonth]),
    ];
    if (answers.every(Boolean)) return 'set';
    return answers.some(Boolean) ? 'partly' : 'failed';
  }

  close(): void {
    this.read.emit();
  }

  /** Has the limits page open the same limit again. */
  repeat(): void {
    // `read` is emitted synchronously, so the parent's handler has run before the signal to open
    // the limit again goes out.
    this.close();
    this._limits.RepeatLimitChange$.next();
  }

  main(): void {
    this.close();
    void this._router.navigateByUrl('/cabinet/main');
  }
}
