import type { WlanGuestModel } from '../../models/wlan-guest-model';
import { base64In } from '../../reference/base64-in';
import { isNewPicture, isPictureOff, type PortalPage, type PortalPicture } from './portal-page';
import type { Step } from './submit-chain';

/**
 * What has to be done about the pictures of a portal. Which it has is asked at each step: an earlier try may have changed it.
 * Of an edited portal it is known what is stored: that isn't sent again, and what the user hasn't seen isn't deleted.
 */
export function pictureSteps(page: PortalPage, portals: WlanGuestModel, name: string, known?: PortalPage): Step[] {
  const { bannerImageSrc: banner, logoImageSrc: logo } = page;
  const isOff = (picture: PortalPicture) => isPictureOff(page[picture]) && (!known || known[picture] !== undefined);
  const stored = () => portals.getWebpagePackage(name);
  const stepOf = (stepName: string, picture: PortalPicture, change: () => Promise<unknown> | undefined): Step => ({
    name: stepName,
    callback: async () => {
      await change();
      if (known) known[picture] = page[picture];
    },
  });
  const steps: (Step | false)[] = [
    isNewPicture(logo) &&
      logo !== known?.logoImageSrc &&
      stepOf('addLogo', 'logoImageSrc', () => stored()!.logo.upload({ logo: { name, data: base64In(logo) } })),
    isOff('logoImageSrc') &&
      Boolean(stored()?.logo.name) &&
      stepOf('deleteLogo', 'logoImageSrc', () => stored()?.logo.delete()),
    isNewPicture(banner) &&
      banner !== known?.bannerImageSrc &&
      stepOf('addBanner', 'bannerImageSrc', () =>
        stored()!.topImage.upload({ topImage: { name, topImage: [{ name, data: base64In(banner) }] } }),
      ),
    isOff('bannerImageSrc') &&
      Boolean(stored()?.topImage[0]) &&
      stepOf('deleteBanner', 'bannerImageSrc', () => stored()?.topImage[0]?.delete()),
  ];
  return steps.filter((step) => step !== false);
}
