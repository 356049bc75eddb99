import {vendorsOf} from '#/plugins/vendors'

// A build with every key.
const vendors = vendorsOf({}).map(vendor => vendor.name)

export default {expoConfig: {extra: {vendors}}, statusBarHeight: 47, getWebViewUserAgentAsync: async () => 'Phone'}
