import { Component } from '@angular/core';

/** The place for a preview of the portal. Nothing fills it, and nothing leads there. */
@Component({ selector: 'app-add-network-preview', template: '' })
export class AddNetworkPreviewController {}
