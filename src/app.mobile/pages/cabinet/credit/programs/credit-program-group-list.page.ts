import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { Router } from '@angular/router';

import { Reading } from 'corvane/core/http-requests/reading';
import { CreditCorporateService } from 'corvane/products/credits/credit-corporate.service';
import { CreditCreateTypes } from 'corvane/products/credits/enums/credit-create-types.enum';
import { CreditProgramCorporateModel } from 'corvane/products/credits/programs/credit-program-corporate.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { pageAddresses } from '../../page-addresses';
import { CreditProgramGroupListItemComponent } from './credit-program-group-list-item.component';

/** What the bank lends to companies, and what it guarantees for them. */
@Component({
  selector: 'credit-program-group-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CreditProgramGroupListItemComponent, KwNavigateBarModule, LoadStateComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Кредиты для бизнеса" />
      <page-content>
        <kw-load-state failedText="Не удалось загрузить программы" emptyText="Сейчас банк не принимает заявки на кредит" [of]="programs">
          @for (program of programs.value; track program.Id) {
            <app-container-with-shadow>
              <app-credit-program-group-list-item [credit]="program" (click)="selectProgram(program)" />
            </app-container-with-shadow>
          }
        </kw-load-state>
      </page-content>
    </kw-content>
  `,
  styles: `
    app-container-with-shadow + app-container-with-shadow {
      margin-top: var(--space-3);
    }
  `,
})
export class CreditProgramGroupListPage implements OnInit {
  readonly programs = new Reading(() => this._credits.getProgCreditsCorporate());

  constructor(
    private readonly _credits: CreditCorporateService,
    private readonly _router: Router,
  ) {}

  ngOnInit(): void {
    this.programs.read();
  }

  selectProgram({ Id, Type }: CreditProgramCorporateModel): void {
    const queryParams = Type === CreditCreateTypes.GUARANTEE ? { type: Type } : {};
    void this._router.navigate([pageAddresses.newCredit, Id], { queryParams });
  }
}
