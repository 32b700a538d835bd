/*
 * Shows the advanced settings of a network and writes them into the draft that the wizard's frame
 * holds, without a save of its own. Amounts, durations and rates are asked for in popups, whose
 * answers then go into the draft. Rate limits pass through a wrapper around the draft's
 * customization. After a choice that leaves guests unknown, the lockout is set to 0 again. Sending
 * the network is left to the frame.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { Texts } from '../../../messages/texts';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { NetworkType } from '../../../reference/network-type';
import type { TextKey } from '../../../reference/text-key';
import { phraseOfDuration, TimeDuration } from '../../../reference/time-duration';
import { BOUNDS, MGMT_TX_RATES } from '../../../rules/add-network/advanced-settings';
import {
  getMaxCounterForSessionTimeLimit,
  inHours,
  oneDayIn,
  saveLockoutPeriod,
  saveSessionTimeLimit,
  shouldMacCachingTimeDependOnSessionTime,
} from '../../../rules/add-network/guest-connection';
import { type Direction, RateLimits } from '../../../rules/add-network/rate-limits';
import type { Rate } from '../../../rules/networks/limited-rate';
import { AmountPopup } from '../../../ui/amount-popup/amount-popup';
import { CheckboxQxController } from '../../../ui/checkbox-qx/checkbox-qx';
import { DurationPopupController } from '../../../ui/duration-popup/duration-popup';
import { FieldQxController } from '../../../ui/field-qx/field-qx';
import { IconButton } from '../../../ui/icon-button/icon-button';
import { IntegerInputController } from '../../../ui/integer-input/integer-input';
import { KeyboardHelper } from '../../../ui/keyboard-helper/keyboard-helper';
import { ChoicePopup } from '../../../ui/popup-choices/choice-popup';
import { AddNetworkController } from '../add-network';

type Switch = 'clientIsolation' | 'forceMobileDeviceDhcp' | 'hideSsid';

const { DAYS, HOURS, MINUTES } = TimeDuration;
const RATES: readonly Rate[] = ['UNLIMITED', 'LIMIT_PER_AP', 'LIMIT_PER_CLIENT'];

/** What any network has besides: limits, sessions and radio rates. Each choice counts at once. */
@Component({
  selector: 'app-advanced-settings',
  imports: [
    CheckboxQxController,
    FieldQxController,
    FormsModule,
    IconButton,
    IntegerInputController,
    IonButton,
    IonCheckbox,
    IonContent,
    IonInput,
    IonRadio,
    IonRadioGroup,
    KeyboardHelper,
    TranslatePipe,
  ],
  templateUrl: './advanced-settings.html',
  styleUrl: './advanced-settings.css',
})
export class AddNetworkAdvancedSettingsController extends State<'app.add-network.advanced_settings'> {
  protected readonly BOUNDS = BOUNDS;
  protected readonly MINUTES = MINUTES;
  protected readonly phraseOfDuration = phraseOfDuration;
  protected readonly directions: readonly Direction[] = ['upload', 'download'];
  protected readonly switches: readonly { name: Switch; title: TextKey; help: TextKey }[] = [
    { name: 'clientIsolation', title: 'ENABLE_CLIENT_ISOLATION', help: 'ENABLE_CLIENT_ISOLATION_MESSAGE' },
    { name: 'forceMobileDeviceDhcp', title: 'FORCE_DHCP', help: 'FORCE_DHCP_MESSAGE' },
    { name: 'hideSsid', title: 'HIDE_SSID', help: 'HELP_HIDE_SSID_MESSAGE' },
  ];
  protected readonly transition = inject(TransitionService);
  protected readonly wizard = inject(AddNetworkController);
  /**
   * Taken once when the screen is made: a frame that begins anew gets another draft, which this
   * screen wouldn't see.
   */
  protected readonly draft = this.wizard.draft;
  protected readonly connection = this.draft.connection;
  protected limits = new RateLimits(this.draft.advanced.advancedCustomization);
  /** Of click-through networks: whether guests may come back at once, or have to stay away for a while. */
  protected isTimeLimited = false;
  private readonly amounts = inject(AmountPopup);
  private readonly choices = inject(ChoicePopup);
  private readonly durations = inject(DurationPopupController);
  private readonly texts = inject(Texts);

  protected is(...types: (keyof typeof NetworkType)[]): boolean {
    return types.some((type) => NetworkType[type] === this.draft.selectedNetworkType);
  }

  protected set(name: Switch, isOn: boolean): void {
    const settings = this.draft.advanced.advancedCustomization;
    // Stored as 1 or 0, while the other two switches are booleans.
    if (name === 'clientIsolation') settings.clientIsolation = isOn ? 1 : 0;
    else settings[name] = isOn;
  }

  protected isMacCachingLocked(): boolean {
    return shouldMacCachingTimeDependOnSessionTime(this.draft);
  }

  protected chooseConnectionType(isTimeLimited: boolean): void {
    // Kept on the screen, not in the draft: what the draft gets from it is the lockout of 0 that
    // the next call may set.
    this.isTimeLimited = isTimeLimited;
    this.holdLockout();
  }

  protected setMacAddressCaching(isOn: boolean): void {
    // First the caching, then the lockout: the check reads the caching time that this call may
    // have changed.
    this.connection.setMacAddressCaching(isOn);
    this.holdLockout();
  }

  protected async showMaxNumberOfDevicesPopup(): Promise<void> {
    const [least, most] = BOUNDS.maxDevicesPerUser;
    // Holds as many numbers as `most` says, counted up from `least`: bounds of 1 and 5 give 1, 2,
    // 3, 4 and 5.
    const choices = Array.from({ length: most }, (_, index) => ({
      value: least + index,
      text: { plain: String(least + index) },
    }));
    const { connection } = this;
    connection.maxDevicesPerUser = await this.choices.confirm(
      'MAX_NUMBER_OF_DEVICES',
      choices,
      connection.maxDevicesPerUser,
    );
  }

  protected async showSessionTimeLimitPopup(title: TextKey): Promise<void> {
    const limit = await this.durations.showDurationTimePopup(title, this.connection.sessionTimeLimit, {
      units: [MINUTES, HOURS, DAYS],
      // In minutes the least is 2, in hours and days 1. The upper bound depends on the draft and
      // is worked out for the unit in question.
      boundsOf: (unit) => [unit === MINUTES ? 2 : 1, getMaxCounterForSessionTimeLimit(this.draft, unit)],
      startOf: oneDayIn,
    });
    // Without a limit from the popup nothing is saved, and the old one stays.
    if (limit) saveSessionTimeLimit(this.draft, limit);
  }

  protected async showLockoutPeriodPopup(): Promise<void> {
    const lockout = await this.durations.showDurationTimePopup('LOCK_OUT_PERIOD', this.connection.lockoutPeriod, {
      units: [MINUTES, HOURS, DAYS],
      boundsOf: () => BOUNDS.lockoutPeriod,
    });
    if (lockout) saveLockoutPeriod(this.draft, lockout);
  }

  protected async showMacAddressCachingPopup(): Promise<void> {
    const { connection } = this;
    // The popup gets the time as `inHours` gives it, but without an answer the stored value is put
    // back, not that converted one.
    connection.macAddressCaching =
      (await this.durations.showDurationTimePopup('MAC_ADDRESS_CACHING', inHours(connection.macAddressCaching), {
        units: [MINUTES, HOURS],
        // A least of 1 keeps the time off 0, which `holdLockout` takes as caching that is off.
        boundsOf: (unit) => [1, oneDayIn(unit)],
        startOf: oneDayIn,
      })) ?? connection.macAddressCaching;
  }

  protected async gracePeriodCallBack(): Promise<void> {
    // The popup changes this object, so the draft keeps its value unless the user confirms.
    const edited = { amount: this.connection.gracePeriod };
    const limits = { bounds: BOUNDS.gracePeriod };
    if (await this.amounts.isConfirmed('GRACE_PERIOD', edited, limits)) this.connection.gracePeriod = edited.amount;
  }

  protected async showMaxRatePopup(): Promise<void> {
    const choices = RATES.map((value) => ({ value, text: value }));
    this.limits.select(await this.choices.confirm('MAX_RATE', choices, this.limits.selectedRateLimit));
  }

  protected async rateLimitPerPopUp(direction: Direction): Promise<void> {
    const { limits, texts } = this;
    const rate = limits.selectedRateLimit;
    // Without a limit there is no amount to edit, and past this line `rate` is sure to be a key of
    // the bounds.
    if (rate === 'UNLIMITED') return;
    const title = {
      key: direction === 'upload' ? ('UPLOAD_LIMIT_PER_TYPE' as const) : ('DOWNLOAD_LIMIT_PER_TYPE' as const),
      values: { type: texts.translate(rate === 'LIMIT_PER_AP' ? 'AP' : 'CLIENT') },
    };
    const edited = { amount: limits.startOf(direction) };
    const isConfirmed = await this.amounts.isConfirmed(title, edited, {
      bounds: BOUNDS[rate],
      hasSlider: true,
      wordForNone: 'UNLIMITED',
    });
    // Called after a cancel, too: the limits are told whether the amount was confirmed, and it is
    // up to them what to keep.
    limits.save(direction, edited.amount, isConfirmed);
  }

  protected async maxClientsPerRadioPopUp(): Promise<void> {
    const { advancedCustomization: settings } = this.draft.advanced;
    // The setting is text. If it is missing, the number is NaN and the popup starts at 1.
    const stored = Number(settings.maxClientsOnWlanPerRadio);
    const edited = { amount: stored || 1 };
    const limits = { bounds: BOUNDS.maxClientsOnWlanPerRadio, hasSlider: true };
    const isConfirmed = await this.amounts.isConfirmed('MAX_CLIENTS_PER_RADIO', edited, limits);
    // With '64' stored, confirming 64 writes nothing. With nothing stored, confirming the offered
    // 1 does write '1', as NaN equals no number.
    if (isConfirmed && edited.amount !== stored) {
      settings.maxClientsOnWlanPerRadio = String(edited.amount);
    }
  }

  protected async chooseBssMinRate(): Promise<void> {
    const { advanced } = this.draft;
    const choices = advanced.bssMinRates().map((value) => ({ value, text: this.phraseOfRate(value) }));
    const rate = await this.choices.confirm('BSS_MIN_RATE', choices, advanced.bssMinRate);
    // The same rate isn't assigned again, so looking without changing doesn't touch the draft.
    if (rate !== advanced.bssMinRate) advanced.bssMinRate = rate;
  }

  protected async chooseMgmtTxRate(): Promise<void> {
    const { radioCustomization: radio } = this.draft.advanced;
    const choices = MGMT_TX_RATES.map((value) => ({ value: value as string, text: this.phraseOfRate(value) }));
    // An empty text is passed where no rate is stored; if it comes back, the draft stays without
    // one.
    const rate = await this.choices.confirm('MGMT_TX_RATE', choices, radio.managementFrameMinimumPhyRate ?? '');
    // None may be stored.
    if (rate) radio.managementFrameMinimumPhyRate = rate;
  }

  protected phraseOfRate(rate?: string): TextKey | { plain: string } {
    // 'default' reads as NONE, '5.5' as '5.5 Mbps', and a rate that is missing as '-'.
    return rate === 'default' ? 'NONE' : { plain: rate ? `${rate} Mbps` : '-' };
  }

  protected resetToDefault(): void {
    this.draft.resetAdvancedSettings();
    // The old wrapper was built on the settings before the reset, so a new one has to follow it.
    this.limits = new RateLimits(this.draft.advanced.advancedCustomization);
    this.holdLockout();
  }

  /** Guests who aren't known can't be kept away. */
  private holdLockout(): void {
    const { lockoutPeriod, macAddressCaching } = this.connection;
    if (this.isTimeLimited && macAddressCaching.time === 0) {
      // A lockout of 30 minutes becomes 0 in the same unit, as the spread keeps the other fields.
      // Where the time isn't limited, or the caching is on, nothing is changed.
      saveLockoutPeriod(this.draft, { ...lockoutPeriod, time: 0 });
    }
  }
}
