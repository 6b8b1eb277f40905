/*
 * Presents the salary project from the page data in the model, with a switch between three
 * audiences. The chosen tab is the only state kept here; it decides which list of advantages
 * getAdvantages returns. The other methods prepare pictures and step numbers for display.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { getParsedBase64Data } from 'corvane/core/utils/base64.utils';
import { SalaryProjectAboutViewModel } from 'corvane/salary-project/connection/salary-project-about.view-model';
import { ConnectionPageModel, ConnectionPossibility, ConnectionText } from 'corvane/salary-project/data/connection-page.model';
import { SalaryProjectModuleOptions } from 'corvane/salary-project/options/salary-project-module.options';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { SanitizeUrlPipe } from 'corvane/shared/pipes/sanitize-url.pipe';
import { Segment, SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';

/**
 * These values are also the endings of field names in ConnectionPageModel, so they can't be
 * renamed here alone.
 */
type Tab = 'Company' | 'Employee' | 'Supervisor';

/** Describes the salary project and how to join it. */
@Component({
  selector: 'salary-project-about',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, SanitizeUrlPipe, SegmentsComponent, TranslatePipe],
  templateUrl: './salary-project-about-mobile.component.html',
  styleUrl: './salary-project-about-mobile.component.scss',
})
export class SalaryProjectAboutMobileComponent {
  @Input({ required: true }) model!: SalaryProjectAboutViewModel;

  CurrentTab: Tab = 'Company';

  protected readonly tabs: Segment<Tab>[] = [
    { value: 'Company', title: 'Для компании' },
    { value: 'Employee', title: 'Для сотрудников' },
    { value: 'Supervisor', title: 'Для руководителя' },
  ];
  protected readonly href = SalaryProjectModuleOptions.Instance.BasicOptions.ConnectHref;

  protected getAdvantages(page: ConnectionPageModel): ConnectionText[] {
    // The tab completes the name of the field: 'Employee' reads advantagesEmployee. A further tab
    // needs such a field as well as an entry in tabs.
    return page[`advantages${this.CurrentTab}`];
  }

  protected getPicture({ icon }: ConnectionPossibility): string {
    // Uses the first icon; for an empty list undefined is passed on.
    return getParsedBase64Data(icon[0]?.attach);
  }

  protected toNumber(index: number): string {
    // Index 0 gives "01" and index 9 gives "10".
    return String(index + 1).padStart(2, '0');
  }
}
