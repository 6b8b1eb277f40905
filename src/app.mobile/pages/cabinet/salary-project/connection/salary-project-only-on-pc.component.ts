/*
 * Shows a status page that sends the user to a computer for salary project work and offers letters
 * to the bank as another way. Each entry of letters becomes a button, and a click passes its title
 * to write, which opens the form for a new letter. The caption is only what the user reads; the
 * title also tracks the entries in the loop, so it has to be unique.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { StatusPageComponent } from 'src/app.mobile/shared/status-page/status-page.component';

/** Tells companies with a contract that the salary project is managed on a computer. */
@Component({
  selector: 'salary-project-only-on-pc',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, KwNavigateBarModule, StatusPageComponent, TranslatePipe],
  template: `
    <kw-content>
      <kw-navbar title="Зарплатный проект" />
      <app-status-page
        icon="salary"
        heading="Зарплатный проект открывается на компьютере"
        text="Войдите в интернет-банк с компьютера, чтобы отправить реестр, добавить сотрудников или заказать им карты"
      >
        <p>{{ 'Или приложите файл к письму в банк' | translate }}</p>
        @for (letter of letters; track letter.title) {
          <app-custom-button type="secondary" (click)="write(letter.title)">{{ letter.caption | translate }}</app-custom-button>
        }
      </app-status-page>
    </kw-content>
  `,
  styles: `
    app-status-page {
      flex: 1;
      height: auto;
    }

    p {
      margin-top: var(--space-6);
      color: var(--text-muted);
    }

    app-custom-button {
      display: block;
      margin-top: var(--space-3);
    }
  `,
})
export class SalaryProjectOnlyOnPcComponent {
  /** The letter's form uses these titles to choose its type. */
  readonly letters = [
    { caption: 'Отправить реестр на выплату', title: 'Файл реестра' }, // untranslated
    { caption: 'Заказать карты сотрудникам', title: 'Выпуск карты' }, // untranslated
    { caption: 'Принять сотрудника с картой банка', title: 'Прием сотрудника' }, // untranslated
  ];

  /**
   * The router is needed because the target depends on the button that was clicked.
   */
  constructor(private readonly _router: Router) {}

  /**
   * The title travels as the query parameter "title", exactly as it stands in letters and not
   * translated. The button "Заказать карты сотрудникам", for example, passes "Выпуск карты".
   */
  write(title: string): void {
    void this._router.navigate(['/cabinet/mail/new-mail'], { queryParams: { title } });
  }
}
