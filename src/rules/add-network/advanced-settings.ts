import type * as Wire from '../../../simulator/wire/tenant-document';
import { NetworkType } from '../../reference/network-type';
import type { Plain } from '../../tenant/tree/tree-types';
import { LTE, type WizardNetworkType } from './network-draft';

export type AdvancedCustomization = Plain<Wire.AdvancedCustomization>;

/** What may be set, from the smallest value to the largest. */
export const BOUNDS = {
  vlanId: [1, 4094],
  maxDevicesPerUser: [1, 10],
  gracePeriod: [1, 14400],
  /** In whichever unit. */
  lockoutPeriod: [0, 1440],
  maxClientsOnWlanPerRadio: [1, 500],
  /** In Mbps. */
  LIMIT_PER_AP: [1, 200],
  LIMIT_PER_CLIENT: [1, 20],
} as const;

const NO_RATE = 'default';
const BSS_MIN_RATES = [NO_RATE, '1', '2', '5.5', '12', '24'];
const SLOWEST_OFDM_RATE = 12;
export const MGMT_TX_RATES = ['1', '2', '5.5', '6', '9', '11', '12', '18', '24'] as const;

/** Networks whose users know each other: they may see each other's devices. */
const OF_ACQUAINTANCES: readonly WizardNetworkType[] = [
  NetworkType.AAAServer,
  NetworkType.PreSharedKey,
  NetworkType.Onvara,
  LTE,
];

/** What any network has besides. Its names and values are those of the service. */
export class AdvancedSettings {
  /** As typed. */
  vlanId = '1';
  advancedCustomization: AdvancedCustomization = {
    hideSsid: false,
    clientIsolation: 0,
    maxClientsOnWlanPerRadio: 100,
    forceMobileDeviceDhcp: false,
    enableBandBalancing: true,
    clientLoadBalancingEnable: true,
    totalDownlinkRateLimiting: 0,
    totalUplinkRateLimiting: 0,
    userDownlinkRateLimiting: '0.00mbps',
    userUplinkRateLimiting: '0.00mbps',
  };
  radioCustomization: NonNullable<AdvancedCustomization['radioCustomization']> = {
    phyTypeConstraint: 'OFDM',
    bssMinimumPhyRate: NO_RATE,
    managementFrameMinimumPhyRate: '6',
  };

  constructor(type: WizardNetworkType) {
    this.updateClientIsolationDependingOnWlanType(type);
  }

  isVlanValid(): boolean {
    const [smallest, largest] = BOUNDS.vlanId;
    return Number(this.vlanId) >= smallest && Number(this.vlanId) <= largest;
  }

  updateClientIsolationDependingOnWlanType(type: WizardNetworkType): void {
    this.advancedCustomization.clientIsolation = OF_ACQUAINTANCES.includes(type) ? 0 : 1;
  }

  /** Whether devices are kept out that know nothing but the slow rates of old. */
  get enableOfdmOnly(): boolean {
    return this.radioCustomization.phyTypeConstraint !== 'none';
  }

  set enableOfdmOnly(isOn: boolean) {
    const radio = this.radioCustomization;
    radio.phyTypeConstraint = isOn ? 'OFDM' : 'none';
    if (isOn && Number(this.bssMinRate) < SLOWEST_OFDM_RATE) radio.bssMinimumPhyRate = NO_RATE;
    const slowest = isOn ? '6' : '2';
    radio.managementFrameMinimumPhyRate = this.hasBssMinRate() ? this.bssMinRate : slowest;
  }

  get bssMinRate(): string {
    return this.radioCustomization.bssMinimumPhyRate ?? NO_RATE;
  }

  /** Management frames follow. Without a least rate they keep theirs, where that can be chosen. */
  set bssMinRate(rate: string) {
    const radio = this.radioCustomization;
    radio.bssMinimumPhyRate = rate;
    if (this.hasBssMinRate()) radio.managementFrameMinimumPhyRate = rate;
    else if (this.enableOfdmOnly) radio.managementFrameMinimumPhyRate = '6';
  }

  bssMinRates(): string[] {
    return BSS_MIN_RATES.filter((rate) => !this.enableOfdmOnly || !(Number(rate) < SLOWEST_OFDM_RATE));
  }

  canMgmtTxRateBeChosen(): boolean {
    return !this.enableOfdmOnly && !this.hasBssMinRate();
  }

  private hasBssMinRate(): boolean {
    return this.bssMinRate !== NO_RATE;
  }
}
