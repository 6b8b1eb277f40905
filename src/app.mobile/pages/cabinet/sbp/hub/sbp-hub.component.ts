import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router, RouterOutlet } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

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
export class SbpHubComponent {
  selectedTab = 'accounts';

  protected readonly tabs = tabs;
  protected readonly payments = '/cabinet/payments';

  constructor(
    private readonly _router: Router,
    readonly sbpB2bService: SbpB2bService,
  ) {}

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
}
