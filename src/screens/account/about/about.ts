/*
 * Shows the version of the app and that of the cloud, and leads on to other screens or to a store.
 * Both versions are requested when the page is constructed and fill their fields independently, so
 * the page can be drawn before either is there. A cloud version that cannot be had becomes a text
 * of its own, while clicks go to the transition service or the store page.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { PhoneBridge } from '../../../device/phone-bridge';
import { StorePage } from '../../../device/store-page';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { ScreenName, ScreenPage } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { Settings } from '../../../reference/settings';
import type { Phrase } from '../../../reference/text-key';
import { DateTimeConversionService } from '../../../rules/date-time-conversion-service';
import { AnalyticsService } from '../../../session/analytics-service';
import { CloudVersion } from '../../../session/cloud-version';
import { VersionService } from '../../../session/version-service';
import { FieldQxController } from '../../../ui/field-qx/field-qx';
import { OpeningRow } from '../../../ui/opening-row/opening-row';

/** Which versions are in use, and what is to be read about them. */
@Component({
  selector: 'app-about',
  imports: [FieldQxController, IonContent, IonIcon, OpeningRow, TranslatePipe],
  templateUrl: './about.html',
  styleUrl: './about.css',
})
export class AboutController extends State implements ScreenPage {
  /**
   * Stays empty until the promise started in the constructor resolves.
   */
  protected vantelAppVersion = '';
  /** Nothing while it is being asked for. */
  protected vantelCloudVersion?: Phrase;
  /**
   * Read once when the page is created. Like the fields below, it relies on inject, which works
   * here because field initialisers run while Angular constructs the component.
   */
  protected readonly currentYear = inject(DateTimeConversionService).getCurrentYear();
  private readonly analytics = inject(AnalyticsService);
  private readonly bridge = inject(PhoneBridge);
  private readonly cloud = inject(CloudVersion);
  private readonly settings = inject(Settings);
  private readonly storePage = inject(StorePage);
  private readonly transition = inject(TransitionService);
  private readonly version = inject(VersionService);

  constructor() {
    super();
    this.setHeaderTitle('ABOUT');
    // Neither request is awaited, as a constructor cannot wait, and a slow one does not hold up
    // the other.
    void this.version.getCurrentVersion().then((version) => (this.vantelAppVersion = version));
    void this.readCloudVersion();
  }

  entered(): void {
    this.analytics.trackView('About');
  }

  protected click(stateName: ScreenName): void {
    this.transition.stateGo(stateName);
  }

  /** A browser has no store to open. */
  protected downLoadSprintel(): void {
    // The ids are read at the moment of the click, not when the page is created.
    const { throughputTestAndroid, throughputTestIos } = this.settings.storeIds;
    // Anything other than "android" gets the iOS id.
    this.storePage.open(this.bridge.platform === 'android' ? throughputTestAndroid : throughputTestIos);
  }

  private async readCloudVersion(): Promise<void> {
    // A failed request is turned into undefined here, so it takes the same path as an answer
    // without a version and leaves no unhandled rejection behind.
    const running = await this.cloud.read().catch(() => undefined);
    // The values fill the placeholders of the text: version 18.02 and build 345 can read "18.02
    // (Build 345)". Setting the field in both cases ends the state in which it is still empty.
    this.vantelCloudVersion = running ? { key: 'CLOUD_BUILD', values: running } : 'NOT_AVAILABLE';
  }
}
