import { inject, Injectable } from '@angular/core';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { AppConstants } from '../../reference/app-constants';
import type { TextKey } from '../../reference/text-key';
import { HttpInterceptorAndTimeoutService } from '../../session/http-interceptor-and-timeout-service';
import { InflationConfigService } from '../../session/inflation-config-service';
import { PartnersService } from '../../session/partners-service';
import { PexaData } from '../../session/pexa-data';
import { LoggedInUserService } from '../../tenant/logged-in-user-service';
import { type PopupChoice, PopupChoices } from '../popup-choices/popup-choices';

interface RegionSelection {
  regionPopupTitle: TextKey;
  /** Stands below the choices. */
  regionSelectionNote?: TextKey;
  /** One or two buttons: "CANCEL" closes, any other commits. Without one that commits, the choice itself does. */
  buttonsText: TextKey[];
  /** Moves the running session to the chosen region. */
  shouldFetchData?: boolean;
  /**
   * True: the region becomes the default, and the sign-in asks no more. False: it's for this session. Else: the default.
   * A session that can't move leaves the default as it was.
   */
  shouldSaveToLocalStorage?: boolean;
  /** Marks the default region first, and not that of the session. */
  shouldLoadFromLocalStorage?: boolean;
}

/** The one place where the user picks the region whose servers are used. */
@Injectable({ providedIn: 'root' })
export class RegionSelectionPopupController {
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly loggedInUser = inject(LoggedInUserService);
  private readonly messages = inject(MessageHandlingService);
  private readonly partners = inject(PartnersService);
  private readonly pexaData = inject(PexaData);
  private readonly timeouts = inject(HttpInterceptorAndTimeoutService);

  /** Gives true once a region was chosen and the session, if asked for, has moved there. */
  async showRegionSelectionPopup(selection: RegionSelection): Promise<boolean> {
    const { LOCAL_STORAGE_KEYS } = AppConstants;
    if (localStorage.getItem(LOCAL_STORAGE_KEYS.IS_PRIVACY_POLICY_AND_TOC_APPROVED) === null) return false;
    const server = await this.choose(selection);
    if (server === undefined) return false;
    if (selection.shouldFetchData) {
      this.inflationConfig.setZpxBaseUrl(server, false);
      if (!(await this.moveSession())) return false;
    }
    this.inflationConfig.setZpxBaseUrl(server, selection.shouldSaveToLocalStorage);
    if (selection.shouldSaveToLocalStorage) this.inflationConfig.setRegionSelectionFlag();
    return true;
  }

  /** Gives the management server of the chosen region. */
  private choose(selection: RegionSelection): Promise<string | undefined> {
    const { regionPopupTitle, regionSelectionNote, buttonsText, shouldLoadFromLocalStorage } = selection;
    let marked =
      (shouldLoadFromLocalStorage && this.inflationConfig.getZpxFromLocalStorage()) || this.inflationConfig.zpxBaseUrl;
    const isCancel = (text: TextKey) => text === 'CANCEL';
    return this.messages.showPopup({
      title: regionPopupTitle,
      body: {
        component: PopupChoices<string>,
        inputs: {
          name: 'REGION',
          choices: this.regions(),
          marked,
          note: regionSelectionNote,
          mark: (server: string) => (marked = server),
          closesPopup: buttonsText.every(isCancel),
        },
      },
      buttons: buttonsText.map((text) => (isCancel(text) ? { text } : { text, handler: () => marked })),
    });
  }

  /** By their management servers. One whose server isn't known can't be chosen. */
  private regions(): PopupChoice<string>[] {
    const { naRegionUrl, euRegionUrl } = this.inflationConfig.regionsUrl;
    return [
      { text: 'UNITED_STATES', picture: 'img/us-flag.png', value: naRegionUrl, isDisabled: !naRegionUrl },
      { text: 'EUROPE', picture: 'img/eu-flag.png', value: euRegionUrl, isDisabled: !euRegionUrl },
    ];
  }

  private async moveSession(): Promise<boolean> {
    const session = this.timeouts.currentSession;
    const endWait = this.messages.showOverlay('FETCHING_DATA');
    try {
      await this.pexaData.moveSession(() => this.fetchData());
      return true;
    } catch {
      // Half moved, the session is of no use. One that the service has refused has ended by itself.
      if (session === this.timeouts.currentSession) void this.timeouts.endSession({ reason: 'SOMETHING_WENT_WRONG' });
      return false;
    } finally {
      endWait();
    }
  }

  private async fetchData(): Promise<void> {
    const userUrl = this.inflationConfig.zpxBaseUrl + AppConstants.APIS.USER_CONFIG_URI;
    // The first answer only moves the session, the second is the record.
    await this.loggedInUser.init(userUrl);
    this.pexaData.userConfigResponseCallback(await this.loggedInUser.init(userUrl));
    await this.pexaData.fetchData();
    // The partner's own account has another id in each region.
    if (this.partners.varTenantId) this.partners.varTenantId = this.pexaData.tenantId;
  }
}
