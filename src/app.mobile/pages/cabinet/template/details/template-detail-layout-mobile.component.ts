/*
 * Draws the head of a template and, below it, the form that the page has found for it. The page
 * passes itself in, and the layout follows its reading: the head and the form appear once there is
 * a value. The layout never starts the first reading itself; that happens when the page is
 * entered. Deleting the template from the head calls the page's toList.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import type { TemplateDetailsFormBaseComponent } from './template-details-form-base.component';
import { TemplateEditFullMobileComponent } from './template-edit-full-mobile.component';

/** The layout of a template's pages: the name and the menu above the form. */
@Component({
  selector: 'template-detail-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule, LoadStateComponent, NgComponentOutlet, TemplateEditFullMobileComponent],
  // Otherwise the browser would also show the title as a tooltip.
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
      <!-- A changed template gets a new form. -->
      @for (current of shown ? [shown] : []; track current.template) {
        <ng-container *ngComponentOutlet="current.form" />
      }
    </kw-content>
  `,
  styles: `
    :host {
      display: contents;
    }

    /* The form below scrolls by itself, so it begins below the head, also when the name is long. */
    .head {
      flex: none;
      padding-bottom: var(--space-2);
    }
  `,
})
export class TemplateDetailLayoutMobileComponent {
  @Input({ required: true }) title!: string;
  /**
   * The form is tracked by the template object, not by its id: the same object keeps the form and
   * what was entered, while a newly read object replaces both, even for the same template.
   */
  @Input({ required: true }) page!: TemplateDetailsFormBaseComponent;
}
