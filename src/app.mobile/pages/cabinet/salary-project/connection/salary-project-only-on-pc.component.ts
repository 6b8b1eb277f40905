import { ChangeDetectionStrategy, Component } from '@angular/core';

import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { StatusPageComponent } from 'src/app.mobile/shared/status-page/status-page.component';

/** Who has a contract works with it at a computer. */
@Component({
  selector: 'salary-project-only-on-pc',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, StatusPageComponent],
  template: `
    <kw-content>
      <kw-navbar title="Зарплатный проект" />
      <app-status-page
        icon="salary"
        heading="Зарплатный проект открывается на компьютере"
        text="Войдите в интернет-банк с компьютера, чтобы отправить реестр, добавить сотрудников или заказать им карты"
      />
    </kw-content>
  `,
  styles: `
    app-status-page {
      flex: 1;
      height: auto;
    }
  `,
})
export class SalaryProjectOnlyOnPcComponent {}
