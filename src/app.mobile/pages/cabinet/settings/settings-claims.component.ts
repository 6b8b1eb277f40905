/*
 * Lists the claims of the given document types and opens one when it is tapped. On init the
 * component reads a list for each identified type from the history, merges the lists and sorts
 * them by date; the template shows the result. The parent supplies the title, the way back and the
 * types.
 */
import { ChangeDetectionStrategy, Component, Input, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, map } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { identifyTypes } from 'corvane/document/kinds/identify-types';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { TemplateRouteResolver } from 'src/app.mobile/custom.module/document/template-route.resolver';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** The user's claims about one of the settings, the latest first. */
@Component({
  selector: 'settings-claims',
  changeDetection: ChangeDetectionStrategy.Eager,
  // Otherwise the browser would also show the title as a tooltip.
  host: { '[attr.title]': 'null' },
  imports: [ContainerWithArrowComponent, ContainerWithShadowComponent, DateFormatPipe, PageComponent, TranslatePipe],
  template: `
    <app-page emptyText="Заявок пока нет" [title]="title" [urlBack]="urlBack" [of]="claims">
      <app-container-with-shadow>
        @for (claim of claims.value; track claim.Id) {
          <app-container-with-arrow (click)="documents.toDetailDocument(claim)">
            <div class="claim">
              <div>
                {{ claim.Title | translate }}
                <small>{{ claim.DocDate | dateFormat: 'dd.MM.yyyy' }}</small>
              </div>
              <small>{{ getStatus(claim.Status, true) | translate }}</small>
            </div>
          </app-container-with-arrow>
        }
      </app-container-with-shadow>
    </app-page>
  `,
  styles: `
    :host {
      display: contents;
    }

    .claim {
      display: flex;
      gap: var(--space-3);
      justify-content: space-between;
    }
  `,
})
export class SettingsClaimsComponent implements OnInit {
  @Input({ required: true }) title!: string;
  @Input({ required: true }) urlBack!: string;
  @Input({ required: true }) types!: DocumentTypes[];

  /**
   * forkJoin waits for the last list, so the claims appear together, and an error in one list
   * fails the whole reading. flat() makes a new array, so sorting leaves the received lists as
   * they were. Equal dates are ordered by Id as a number: '10' comes before '9', which a
   * comparison of strings would reverse.
   */
  protected readonly claims = new Reading(() =>
    forkJoin(identifyTypes(this.types).map((type) => this._history.getDocumentVisualList(type, true))).pipe(
      map((found) => found.flat().sort((first, second) => ageOf(second) - ageOf(first) || Number(second.Id) - Number(first.Id))),
    ),
  );
  /**
   * A template can't call an imported function directly, so a field holds it.
   */
  protected readonly getStatus = getMergedStatusCaption;

  constructor(
    private readonly _history: HistoryService,
    protected readonly documents: TemplateRouteResolver,
  ) {}

  /**
   * Angular has set the inputs by now; in the constructor `types` would still be undefined.
   */
  ngOnInit(): void {
    this.claims.read();
  }
}

/**
 * A larger number means a later date. A claim without a date counts as 0 and so comes after the
 * recent ones.
 */
const ageOf = ({ DocDate }: DocumentBaseModel): number => Number(DocDate ?? 0);
