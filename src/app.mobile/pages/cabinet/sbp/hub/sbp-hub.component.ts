import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { ActivatedRoute, Router, RouterOutlet } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';
import { SbpLogoComponent } from '../sbp-logo.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

const tabs = [
  { value: 'accounts', title: 'Счета' },
  { value: 'documents', title: 'Переводы' },
  { value: 'applications', title: 'Заявки' },
];

/** The main page of faster payments: the connected accounts, the payments and the company's claims. */
@Component({
  selector: 'sbp-hub',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IconButtonComponent, KwNavigateBarModule, RouterOutlet, SbpLogoComponent, SegmentsComponent, TranslatePipe],
  templateUrl: './sbp-hub.component.html',
})
export class SbpHubComponent implements OnDestroy {
  selectedTab = 'accounts';

  protected readonly tabs = tabs;
  protected readonly payments = '/cabinet/payments';
  private _visit?: Subscription;

  constructor(
    private readonly _router: Router,
    readonly sbpB2bService: SbpB2bService,
    private readonly _back: GoBackService,
  ) {}

  ionViewWillEnter(): void {
    this._visit = this._back.goBackEvent.subscribe(() => this.back());
  }

  ionViewWillLeave(): void {
    this._visit?.unsubscribe();
  }

  ngOnDestroy(): void {
    this._visit?.unsubscribe();
  }

  /** If the guard refuses a tab, the page stays on the current one. */
  async tabChange(value?: string): Promise<void> {
    if (value) await this._router.navigateByUrl(`/cabinet/sbp/${value}`, { replaceUrl: true });
  }

  /** Selects the tab whose page has opened. */
  protected followTab({ snapshot }: ActivatedRoute): void {
    this.selectedTab = snapshot.url[0]?.path ?? this.selectedTab;
  }

  openFilters(): void {
    this.sbpB2bService.isFiltersOpen = !this.sbpB2bService.isFiltersOpen;
  }

  back(): void {
    this.selectedTab = 'accounts';
    void this._router.navigateByUrl(this.payments);
  }
}
