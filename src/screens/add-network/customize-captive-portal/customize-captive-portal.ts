/*
 * Edits the page that guests see first: its pictures, its texts and its language. All changes go
 * directly into the page object of the wizard's draft, while the wizard's untouched copy supplies
 * the stored pictures to compare with or return to. Pictures come from the image picker and the
 * language from a popup, both awaited before anything is written. click() moves on only when the
 * page reports itself complete, and when the screen is destroyed, texts left empty are switched
 * off.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { ImagePickerService } from '../../../messages/picture-popup/image-picker-service';
import { Texts } from '../../../messages/texts';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { NetworkType } from '../../../reference/network-type';
import type { TextKey } from '../../../reference/text-key';
import {
  DEFAULT_PICTURES,
  PORTAL_LANGUAGES,
  type PortalPicture,
  type PortalText,
} from '../../../rules/add-network/portal-page';
import { FieldQxController } from '../../../ui/field-qx/field-qx';
import { ChoicePopup } from '../../../ui/popup-choices/choice-popup';
import { ToggleBtnCellController } from '../../../ui/toggle-btn-cell/toggle-btn-cell';
import { AddNetworkController } from '../add-network';
import { StepFooter } from '../step-footer/step-footer';

/**
 * One switchable part of the page. Each entry of ROWS has either a picture or a text, whose name
 * is also the key under which the page keeps it.
 */
interface PageRow {
  title: TextKey;
  picture?: PortalPicture;
  text?: { name: PortalText; placeholder: TextKey; maxLetters: number };
  isAdvertisement?: boolean;
}

/** What the page has, from top to bottom, each with a switch. Hosts who let their guests in don't advertise. */
const ROWS: readonly PageRow[] = [
  { title: 'LOGO', picture: 'logoImageSrc' },
  {
    title: 'WELCOME_TEXT',
    text: { name: 'welcomeText', placeholder: 'WELCOME_TO_THE_GUEST_NETWORK', maxLetters: 100 },
  },
  { title: 'ADVERT', picture: 'bannerImageSrc', isAdvertisement: true },
  {
    title: 'MARKETING_MESSAGE',
    text: { name: 'marketingMessage', placeholder: 'MARKETING_MESSAGE_TIP', maxLetters: 140 },
    isAdvertisement: true,
  },
];

/** The page on which the guests of a network arrive. */
@Component({
  selector: 'app-customize-captive-portal',
  imports: [FieldQxController, IonContent, IonTextarea, StepFooter, ToggleBtnCellController, TranslatePipe],
  templateUrl: './customize-captive-portal.html',
  styleUrl: './customize-captive-portal.css',
})
export class AddNetworkPrivateGuestTypeCustomizeCaptivePortalController extends State {
  protected readonly DEFAULT_PICTURES = DEFAULT_PICTURES;
  protected readonly PORTAL_LANGUAGES = PORTAL_LANGUAGES;
  protected readonly transition = inject(TransitionService);
  protected readonly wizard = inject(AddNetworkController);
  protected readonly page = this.wizard.draft.page;
  /**
   * Filtered once, when the screen is built. For GuestSelfSignup two of the four rows remain, the
   * logo and the welcome text; other types get all four.
   */
  protected readonly rows = ROWS.filter(
    ({ isAdvertisement }) => !isAdvertisement || this.wizard.draft.selectedNetworkType !== NetworkType.GuestSelfSignup,
  );
  private readonly imagePicker = inject(ImagePickerService);
  private readonly popup = inject(ChoicePopup);
  private readonly texts = inject(Texts);

  constructor() {
    super();
    // Whoever comes back finds the switches as the page is.
    inject(DestroyRef).onDestroy(() => this.page.switchEmptyTextsOff());
  }

  /**
   * The stored picture goes along, so that the page knows which one the network had before. Being
   * an arrow function, this can be handed over as a value and keeps its this.
   */
  protected readonly switchPicture = (picture: PortalPicture): void =>
    this.page.switchPicture(picture, this.wizard.untouched.page[picture]);
  protected readonly switchText = (text: PortalText): void => this.page.switchText(text);

  /** A stored picture that can't be shown counts as one whose address isn't known. */
  protected forgetAddress(picture: PortalPicture): void {
    const { page: stored } = this.wizard.untouched;
    // If the user has picked another picture meanwhile, the failed address is no longer in use and
    // nothing is to be done.
    if (this.page[picture] === stored[picture]) {
      // Both copies get the default, so that they stay equal and the failed picture doesn't look
      // like a change by the user.
      this.page[picture] = stored[picture] = DEFAULT_PICTURES[picture];
    }
  }

  protected addDefaultWelcomeText(): void {
    this.page.welcomeText = this.texts.translate('DEFAULT_WELCOME_TEXT');
  }

  protected async select(picture: PortalPicture, title: TextKey): Promise<void> {
    const { page } = this;
    // The default picture isn't the user's own, so the picker is told that there is none.
    const ownPicture = page[picture] === DEFAULT_PICTURES[picture] ? undefined : page[picture];
    const result = await this.imagePicker.getImageFromPhone(title, ownPicture);
    // Three outcomes: a falsy result leaves the page as it is, true brings the default picture
    // back, and anything else is the new picture.
    if (result) page[picture] = result === true ? DEFAULT_PICTURES[picture] : result;
  }

  protected async chooseLanguage(): Promise<void> {
    // The keys of PORTAL_LANGUAGES become the values to store, its values the texts to read.
    const choices = Object.entries(PORTAL_LANGUAGES).map(([value, text]) => ({ value, text }));
    const { page } = this;
    page.webPortalLanguageCode = await this.popup.confirm('DISPLAY_LANGUAGE', choices, page.webPortalLanguageCode);
  }

  protected click(): void {
    if (this.page.isComplete()) void this.wizard.goToNextStep();
    else this.wizard.tell('FILL_ALL_THE_REQUIRED_INFORMATION');
  }
}
