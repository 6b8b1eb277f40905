/*
 * Lists the programmes the bank offers and opens the one that is tapped. The reading starts when
 * the page is initialised, and the page component receives it to show its state together with the
 * texts for a failure and an empty list. Rows are tracked by the programme's Id, so the ids have
 * to differ within the list.
 */
import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { Router } from '@angular/router';

import { Reading } from 'corvane/core/http-requests/reading';
import { CreditCorporateService } from 'corvane/products/credits/credit-corporate.service';
import { CreditCreateTypes } from 'corvane/products/credits/enums/credit-create-types.enum';
import { CreditProgramCorporateModel } from 'corvane/products/credits/programs/credit-program-corporate.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { pageAddresses } from '../../page-addresses';
import { CreditProgramGroupListItemComponent } from './credit-program-group-list-item.component';

/** The bank's credits and guarantees for companies. */
@Component({
  selector: 'credit-program-group-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CreditProgramGroupListItemComponent, PageComponent],
  template: `
    <app-page
      title="Кредиты для бизнеса"
      failedText="Не удалось загрузить программы"
      emptyText="Сейчас банк не принимает заявки на кредит"
      [of]="programs"
    >
      @for (program of programs.value; track program.Id) {
        <app-container-with-shadow>
          <app-credit-program-group-list-item [credit]="program" (click)="selectProgram(program)" />
        </app-container-with-shadow>
      }
    </app-page>
  `,
  styles: `
    app-container-with-shadow + app-container-with-shadow {
      margin-top: var(--space-3);
    }
  `,
})
export class CreditProgramGroupListPage implements OnInit {
  /**
   * Creating the field only prepares the reading; ngOnInit starts it.
   */
  readonly programs = new Reading(() => this._credits.getProgCreditsCorporate());

  constructor(
    private readonly _credits: CreditCorporateService,
    private readonly _router: Router,
  ) {}

  ngOnInit(): void {
    this.programs.read();
  }

  selectProgram({ Id, Type }: CreditProgramCorporateModel): void {
    // Only a guarantee carries its type in the address, because the details page needs it for the
    // title before it has read the programme. A credit gets an empty object and so no query
    // parameter.
    const queryParams = Type === CreditCreateTypes.GUARANTEE ? { type: Type } : {};
    // Opens newCredit/Id, which the details page later extends with 'application'. The promise of
    // the navigation is dropped on purpose with void, so its result isn't used here.
    void this._router.navigate([pageAddresses.newCredit, Id], { queryParams });
  }
}
