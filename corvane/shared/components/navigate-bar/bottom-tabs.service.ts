/**
 * Takes the cabinet's tab bar away and brings it back; outside the cabinet there is none. Only the page on the screen does so,
 * and the next page finds the bar again. What lies over a page covers the bar and leaves it alone.
 */
export class BottomTabsService {
  static hideTabs(): void {
    document.querySelector('ion-tab-bar')?.classList.add('hide-tab');
  }

  static showTabs(): void {
    document.querySelector('ion-tab-bar')?.classList.remove('hide-tab');
  }
}
