import { ChangeDetectionStrategy, Component, provideZoneChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';

@Component({ selector: 'app-root', changeDetection: ChangeDetectionStrategy.Eager, template: `<h1>{{ title }}</h1>` })
class AppComponent {
  title = 'Velmora';
}
bootstrapApplication(AppComponent, { providers: [provideZoneChangeDetection({ eventCoalescing: true })] });
