// The app fetches the texts of a language before it shows a screen. Tests begin where French is there.
module.exports = () => require('../../app/i18n/translations').loadDictionary('fr')
