/*
 * Shows the company's rating as a coloured percentage and opens the advice behind it. The rating
 * follows the user's current organization: a change of organization drops the check in progress
 * and starts another. An organization without the permission and a failed check both give null,
 * which hides the block but still ends the waiting. MainRootPage calls `ngOnInit` again on each
 * refresh, so the method has to be repeatable.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, distinctUntilChanged, filter, of, Subscription, switchMap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { FinCheckResult } from 'corvane/lumerant/fin-check';
import { LumerantService } from 'corvane/lumerant/lumerant.service';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { LumerantModalComponent } from './lumerant-modal.component';

/** The bank's rating of the company. */
@Component({
  selector: 'main-lumerant',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ContainerWithShadowComponent, TranslatePipe],
  host: { '[class.awaited]': 'isReading' },
  template: `
    @if (result?.rating; as rating) {
      <app-container-with-shadow>
        <app-container-with-arrow (click)="showModal()">
          <span class="row">
            <span>
              {{ 'Люмерант' | translate }}
              <small>{{ 'Рейтинг организации' | translate }}</small>
            </span>
            <b [class.is-light]="rating.color === 'yellow'" [style.background-color]="colors[rating.color] ?? rating.color"
              >{{ rating.text }}%</b
            >
          </span>
        </app-container-with-arrow>
      </app-container-with-shadow>
    }
  `,
  styles: `
    app-container-with-shadow {
      padding-block: var(--space-2);
    }

    .row {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
    }

    b {
      padding: var(--space-1) var(--space-3);
      color: var(--text-on-brand);
      border-radius: var(--radius-round);
    }

    .is-light {
      color: var(--text);
    }
  `,
})
export class LumerantComponent implements OnInit, OnDestroy {
  /**
   * Undefined before the first answer, null when there is no rating to show.
   */
  result?: FinCheckResult | null;

  /** True until the app knows whether there is a rating to show. */
  protected isReading = true;

  /** The theme's colours for the traffic light that the bank names. */
  protected readonly colors: Record<string, string> = { green: 'var(--accent-dark)', yellow: 'var(--amber)', red: 'var(--danger)' };

  /**
   * Kept so that a repeated `ngOnInit` can end the earlier subscription; without that, each
   * refresh would add one more.
   */
  private _reading?: Subscription;

  constructor(
    private readonly _lumerant: LumerantService,
    private readonly _modals: IModalService,
    private readonly _user: UserCorporateService,
  ) {}

  ngOnInit(): void {
    this._reading?.unsubscribe();
    // filter(Boolean) waits for an organization. The catchError stands inside switchMap on
    // purpose: on the outer stream, one failed check would end the subscription, and a later
    // change of organization would go unnoticed.
    this._reading = this._user.userOrganization$
      .pipe(
        filter(Boolean),
        distinctUntilChanged(),
        switchMap((organization) =>
          organization.LumerantFCAllowed ? this._lumerant.getCompanyFinCheck().pipe(catchError(() => of(null))) : of(null),
        ),
      )
      .subscribe((result) => {
        // During a repeated read the old result stays visible until this line replaces it, as
        // `isReading` is not set back to true.
        this.result = result;
        // Also removes the host's class `awaited`, by which MainRootPage finds blocks that are
        // still waiting.
        this.isReading = false;
      });
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  showModal(): void {
    // The modal exists as soon as showModal returns but is not yet open, so the texts can be set
    // on its instance first.
    const container = this._modals.showModal(LumerantModalComponent);
    container.InnerComponent.instance.recommendations = this.result?.recommendations ?? [];
    void container.open();
  }
}
