import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import type { TemplateDetailsFormBaseComponent } from './template-details-form-base.component';
import { TemplateEditFullMobileComponent } from './template-edit-full-mobile.component';

/** How a template's pages look: its name and its menu above the form. */
@Component({
  selector: 'template-detail-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, LoadStateComponent, NgComponentOutlet, TemplateEditFullMobileComponent],
  // Else the title is a tooltip as well.
  host: { '[attr.title]': 'null' },
  template: `
    @let shown = page.reading.value;
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar [title]="title" />
      <page-content [class.head]="shown">
        <kw-load-state failedText="Не удалось открыть шаблон" [of]="page.reading">
          @if (shown) {
            <template-edit-full [Template]="shown.template" [isChanging]="page.isChanging" (deleteTemplateNavigate)="page.toList()" />
          }
        </kw-load-state>
      </page-content>
      <!-- A template that has changed gets a new form. -->
      @for (current of shown ? [shown] : []; track current.template) {
        <ng-container *ngComponentOutlet="current.form" />
      }
    </kw-content>
  `,
  styles: `
    :host {
      display: contents;
    }

    /* The form below scrolls by itself: a long name must not hide under it. */
    .head {
      flex: none;
      padding-bottom: var(--space-2);
    }
  `,
})
export class TemplateDetailLayoutMobileComponent {
  @Input({ required: true }) title!: string;
  @Input({ required: true }) page!: TemplateDetailsFormBaseComponent;
}
