/**
 * Hides and shows the cabinet's tab bar; outside the cabinet there is none. Only the visible page may call it, and must show the bar again
 * for the next page. Layers cover the bar, so they needn't hide it.
 */
export class BottomTabsService {
  static hideTabs(): void {
    document.querySelector('ion-tab-bar')?.classList.add('hide-tab');
  }

  static showTabs(): void {
    document.querySelector('ion-tab-bar')?.classList.remove('hide-tab');
  }
}
