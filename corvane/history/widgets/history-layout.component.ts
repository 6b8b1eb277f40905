import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { HistoryListComponent } from 'corvane/history/lists/history-list.component';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';

@Component({
  selector: 'history-panel',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `<h1>{{ 'История операций' | translate }}</h1>`,
})
export class HistoryPanelComponent {}

/** The operations of the last month, with a heading. */
@Component({
  selector: 'history-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryListComponent, HistoryPanelComponent],
  animations: [getSoftHeightAnimation()],
  template: `
    <history-panel />
    <history-list @SoftHeightAnimation />
  `,
})
export class HistoryLayoutComponent {}
