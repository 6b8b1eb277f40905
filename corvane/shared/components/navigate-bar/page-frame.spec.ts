/*
 * Renders a page in the navigation frame and scrolls its content, to check that the bar gets its
 * shadow without a new change detection of the page. The page counts its own renders for this.
 */
import { ChangeDetectionStrategy, Component, provideZoneChangeDetection } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER } from 'rxjs';

import { AlertController } from 'corvane/core/modals/alert-controller';
import { KwNavigateBarModule } from './kw-navigate-bar.module';
import { RoutingState } from 'corvane/core/application/back/routing-state';

@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar />
      <page-content>{{ render() }}</page-content>
    </kw-content>
  `,
})
class Page {
  renders = 0;

  /**
   * Angular calls this at each check of the template, so the counter shows every redraw.
   */
  render(): string {
    this.renders++;
    return '';
  }
}

it('adds a shadow to the bar when content has scrolled under it, without drawing the page again', async () => {
  const nothing = { useValue: {} };
  TestBed.configureTestingModule({
    providers: [
      provideZoneChangeDetection(),
      provideTranslateService(),
      { provide: RoutingState, ...nothing },
      { provide: Router, useValue: { events: NEVER } },
      { provide: AlertController, ...nothing },
    ],
  });
  const fixture = TestBed.createComponent(Page);
  fixture.autoDetectChanges();
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  const content = page.querySelector('page-content')!;
  // The first drawing may take several checks, so the test compares with this count and not with a
  // fixed number.
  const drawn = fixture.componentInstance.renders;

  content.scrollTop = 40;
  // This event doesn't bubble, so a plain listener on `kw-content` wouldn't get it.
  content.dispatchEvent(new Event('scroll'));
  // Gives a scheduled redraw the time to run and be counted.
  await new Promise((resolve) => setTimeout(resolve));
  expect(page.querySelector('kw-navbar')!.className).toContain('lifted');
  expect(fixture.componentInstance.renders).toBe(drawn);
});
